// The graph rules that a language database holds, and the symbols that they use.
#pragma once

#include <bitset>
#include <map>
#include <memory>
#include <shared_mutex>
#include <string>
#include <string_view>

#include "synt/graphrule.h"
#include "synt/graphsymbols.h"
#include "synt/transformationseq.h"

namespace vxtts {

class DBDict;
class ttsdictdb;

class PhonemeGraph_symlookup_ttsdictdb : public PhonemeGraph_symlookup {
 public:
  // The database must outlive this object.
  explicit PhonemeGraph_symlookup_ttsdictdb(const ttsdictdb& database) : database_(database) {}

  std::string_view symbol_type(std::string_view name) const override;
  bool in_phoneme_set(int32_t id, std::string_view name) const override;
  bool lacks_phoneme_set(std::string_view name) const;

 private:
  struct PhonemeSet {
    const DBDict* dict;
    std::bitset<512> common;  // ids below the bitset's size
  };
  const PhonemeSet& phoneme_set(std::string_view name) const;

  const ttsdictdb& database_;
  mutable std::shared_mutex mutex_;
  mutable std::map<std::string, PhonemeSet, std::less<>> sets_;
};

// Any thread may use it.
class GraphRules {
 public:
  // With `keep`, each rule is read only once. The database must then never change.
  GraphRules(const ttsdictdb& database, bool keep) : database_(database), symbols_(database), keep_(keep) {}

  const PhonemeGraph_symlookup& symbols() const { return symbols_; }
  // Null when there is none of that name.
  std::shared_ptr<const GraphTransformation> transformation(std::string_view name) const;
  std::shared_ptr<const GraphTransformationSeq> sequence(std::string_view name) const;

 private:
  template <typename Rule>
  using Rules = std::map<std::string, std::shared_ptr<const Rule>, std::less<>>;
  template <typename Rule>
  std::shared_ptr<const Rule> find(Rules<Rule>& rules, std::string_view name, const char* dict,
                                   const char* warning) const;

  const ttsdictdb& database_;
  const PhonemeGraph_symlookup_ttsdictdb symbols_;
  const bool keep_;
  mutable std::shared_mutex mutex_;
  mutable Rules<GraphTransformation> transformations_;
  mutable Rules<GraphTransformationSeq> sequences_;
};

}  // namespace vxtts
