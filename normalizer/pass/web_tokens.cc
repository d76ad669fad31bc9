/*
 * Expands web addresses first and then names the slashes and hyphens left in mixed tokens and
 * paths. A domain ending that still has its dot is tagged with a role, by which settle_separators
 * later knows the parts of an address.
 */
#include "normalizer/pass/stages.h"
#include "util/speechtext_edit.h"

namespace vxtts::pass {

Speechtext read_web_tokens(const normalizer_general& language, Speechtext text) {
  // In "/my-long-page" the first path rule names the hyphen behind "/my". What is left,
  // "long-page", no longer begins with a slash, so the next rule recognises it by the word for the
  // dash before it.
  static constexpr Rule rules[] = {
      // A slash or hyphen among letters and digits is read out.
      if_found("/"),
      group1(R"([0-9]+[{L}]+(\/)[{L}]+[0-9]+)", " {W:/} "),
      group1(R"([{L}]+[0-9]+(\/)[0-9]+[{L}]+)", " {W:/} "),
      group1(R"([0-9]+[{L}]+(\/)[0-9]+[{L}]+)", " {W:/} "),
      group1(R"([{L}]+[0-9]+(\/)[{L}]+[0-9]+)", " {W:/} "),
      group1(R"([0-9]+(\/)[{L}]+)", " {W:/} "),
      group1(R"([{L}]+(\/)[0-9]+)", " {W:/} "),
      end_if(),

      if_found("-"),
      group1("[0-9]+[{L}]+(-)[{L}]+[0-9]+", " {W:dash} "),
      group1("[{L}]+[0-9]+(-)[0-9]+[{L}]+", " {W:dash} "),
      group1("[0-9]+[{L}]+(-)[0-9]+[{L}]+", " {W:dash} "),
      group1("[{L}]+[0-9]+(-)[{L}]+[0-9]+", " {W:dash} "),
      // "input/output-device"
      whole(R"((?<![{L}0-9\-\/\&_=])([{L}-]+)/([{L}]+)-([{L}]+)(?![{L}0-9\/\&_=-]))",
            R"(\1 {W:/} \2 HYPHENSIGN \3)"),
      // "/my-long-page"
      whole(R"((?<![{L}0-9\-\/\&_=])(/[{L}0-9\?=&_\.]+[/]?)-([{L}0-9/\?=&_\.]+))", R"(\1 {W:dash} \2)")
          .repeat(),
      whole(R"({W:dash} ([{L}0-9/\?=&_\.]+)-([{L}0-9/\?=&_\.]+))", R"({W:dash} \1 {W:dash} \2)").repeat(),
      end_if(),

      // "example.com"
      visit(R"((?i)(\n|\A|^|["'\(\{\[\* -]|[{L}0-9]+ ?)(\.)({K:topDomainSet})(?![{L}0-9]))",
            [](Hit& hit) {
              // At the start of the text group 1 can be empty. The pattern needs at least one
              // character, so nothing is tagged then.
              const auto tagged = [](const Speechtext& piece) {
                return setrole("(.+)", piece, "tavriltags:URLTOKEN", false);
              };
              hit.put(1, tagged(hit.speech(1)));
              hit.put(2, tagged(Speechtext(" " + hit.in().word("dot") + " ", hit[2])));
              hit.put(3, tagged(hit.speech(3)));
            }),
  };
  // Must come before the rules, which would break up addresses by naming their slashes and
  // hyphens.
  if (language.finds(R"((\.({K:topDomainSet})|www)(?![{L}0-9]))", text) || language.has_say_as(text))
    text = language.expand_urls_and_emails(std::move(text));
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
