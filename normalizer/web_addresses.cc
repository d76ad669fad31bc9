#include "normalizer/normalizer_general.h"

namespace vxtts {
namespace {

// The rule for "//" precedes the one for "/", which would otherwise read the two slashes singly.
// The sign @ goes through the fragment AT, so that a caller can replace its reading.
constexpr Rule symbols[] = {
    define("AT", " {W:@} "),       whole("([0-9])", R"( \1 )"),
    whole(" *- *", " {W:dash} "),  whole(" *! *", " {W:!} "),
    whole(" *# *", " {W:#} "),     whole(" *@ *", "{AT}"),
    whole(" *% *", " {W:%} "),     whole("(?<!/) *// *(?!/)", " {W://} "),
    whole(" */ *", " {W:slash} "), whole(R"( *\$ *)", " {W:$} "),
    whole(R"( *\( *)", " {W:(} "), whole(R"( *\) *)", " {W:)} "),
    whole(" *~ *", " {W:~} "),     whole(" *_ *", " {W:_} "),
    whole(R"( *\? *)", " {W:?} "), whole(R"( *\+ *)", " {W:+} "),
    whole(" *= *", " {W:=} "),     whole(R"( *\. *)", " {W:dot} "),
    whole(" *& *", " {W:&} "),     whole(" *; *", " {W:;} "),
    whole(" *: *", " {W::} "),
};

// What holds a vowel can be pronounced.
constexpr Rule pronounceable_words[] = {
    tag("(?<![{L}0-9])(?i)([{L}-]*[mhaouåeiyäöàáèéëïíì]+[{L}-]*)(?![{L}0-9])", "tavriltags:URLTOKEN"),
};

Speechtext read_address(const Hit& hit) {
  static constexpr Rule www[] = {whole("(?<![{L}0-9])www(?![{L}0-9])", " {W:www} ")};
  // The symbols go first because they set digits apart: "www2" becomes "www 2", and only then does
  // "www" stand alone as its rule demands.
  return hit.in().run<www>(hit.in().run<symbols>(hit.speech(1)));
}

void read_web_address(Hit& hit) {
  // The letters that make a piece pronounceable include m and h, so "html" is tagged too.
  hit.put(1, hit.in().run<pronounceable_words>(read_address(hit)));
}

// Overrides AT to put a short break before the sign. Group 1 ends in front of the top domain, so
// the dot and that domain are left as they stand.
void read_email_address(Hit& hit) {
  const Speechtext words =
      hit.in().run<symbols>(hit.speech(1), {{"AT", R"( \{break:strength=x-weak time=10ms\}{W:@} )"}});
  hit.put(1, hit.in().run<pronounceable_words>(words));
}

}  // namespace

Speechtext normalizer_general::expand_urls_and_emails(Speechtext text) const {
  static constexpr Rule whole_token[] = {tag("(.+)", "tavriltags:URLTOKEN")};
  static constexpr Rule rules[] = {
      visit(
          R"((?i)\(?([{L}0-9!#&$%'/\$\(\)~_\?\+=\.&;:-]+@[{L}0-9!#&$%'/\$\(\)~_\?\+=\.&;:-]+)\.(?:{K:topDomainSet})(?![{L}0-9]))",
          read_email_address),
      visit(
          R"((?i)(((https?|ftp|gopher|telnet|file)://|www\.)[{L}0-9!#@%/\$\(\)~_\?\+=\.&;:-]+[{L}0-9#@%/\$\(~_\+=-]))",
          read_web_address),
      visit(
          R"((?i)(?<![{L}0-9])([{L}][{L}!#@%/\$\(\)~_\?\+=\.&;0-9:-]+\.(?:{K:topDomainSet})/[{L}0-9!#@%/\$\(\)~_\?\+=\.&;:-]+[{L}#@%/\$\(~_\+=0-9-])(?![{L}0-9]))",
          read_web_address),
      visit(R"(([^\s]+))", [](Hit& hit) { hit.put(1, hit.in().run<whole_token>(read_address(hit))); })
          .when([](const Hit& hit) {
            // Skips what already has the tag, so that an address isn't read twice.
            return !hit.has_role(1, "tavriltags:URLTOKEN") && hit[1].say_as_is("url");
          }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
