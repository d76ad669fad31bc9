#include "synt/transformationseq.h"

#include <stdexcept>

#include "dictdb/serialize.h"
#include "synt/rulecompiler/ruletext.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

constexpr uint32_t seq_tag = 0xe183a0b4;

// Reads the names of a declaration up to its closing brace.
std::string read_names(TransformationSeqReader& reader, std::vector<std::string>& names) {
  enum { before_block, between_names, in_name } state = before_block;
  while (true) {
    const char16_t c = read_rule_char(reader.file, reader.line);
    if (c == no_char) {
      return std::feof(reader.file) ? "Unexpected end of file in transformationseq declaration"
                                    : "Encoding error in transformationseq declaration";
    }
    const auto unexpected = [c](const char* where) {
      return "Unexpected character \"" + utf16_to_utf8({&c, 1}) + "\" " + where;
    };
    if (state == in_name) {
      if (is_alnum(c) || c == '_') {
        utf8_append(names.back(), c);
        continue;
      }
      if (!is_space(c) && c != '}') return unexpected("in transformationseq symbol");
      state = between_names;
    }
    if (is_space(c)) continue;
    if (c == '#') {
      skip_rule_comment(reader.file, reader.line);
    } else if (state == before_block) {
      if (c != '{') return unexpected("at start of transformationseq declaration");
      state = between_names;
    } else if (c == '}') {
      return "";
    } else if (is_alnum(c)) {
      utf8_append(names.emplace_back(), c);
      state = in_name;
    } else {
      return unexpected("in transformationseq");
    }
  }
}

}  // namespace

void GraphTransformationSeq::serialize(std::string& out) const {
  vxtts::serialize(out, seq_tag);
  vxtts::serialize(out, uint64_t{items.size()});
  for (const Item& item : items) {
    vxtts::serialize(out, item.kind);
    vxtts::serialize(out, item.name);
  }
}

GraphTransformationSeq GraphTransformationSeq::deserialize(const char*& position, const char* end) {
  const char* record = "record";
  try {
    if (vxtts::deserialize<uint32_t>(position, end) != seq_tag)
      throw std::runtime_error("Invalid graph transformation sequence record");
    GraphTransformationSeq sequence;
    auto count = vxtts::deserialize<uint64_t>(position, end);
    record = "item record";
    for (; count > 0; --count) {
      const auto kind = vxtts::deserialize<int32_t>(position, end);
      sequence.items.push_back({kind, vxtts::deserialize<std::string>(position, end)});
    }
    return sequence;
  } catch (const std::length_error&) {
    throw std::runtime_error(std::string("Truncated graph transformation sequence ") + record);
  }
}

std::string parseTransformationSeqDeclaration(TransformationSeqReader& reader) {
  std::vector<std::string> names;
  if (std::string error = read_names(reader, names); !error.empty()) return error;
  std::vector<GraphTransformationSeq::Item>& items = reader.sequence.items;
  items.clear();
  for (std::string& name : names) {
    const std::string_view type = reader.lookup->symbol_type(name);
    const std::string symbol = "Symbol \"" + name + "\" in transformation sequence is ";
    if (type.empty()) return symbol + "undefined";
    if (type == "transformationseq") {
      items.push_back({GraphTransformationSeq::SEQ_SEQUENCE, std::move(name)});
    } else if (type == "transformation") {
      items.push_back({GraphTransformationSeq::SEQ_TRANSFORMATION, std::move(name)});
    } else {
      return symbol + "of the wrong type (" + std::string(type) + ")";
    }
  }
  return "";
}

}  // namespace vxtts
