/*
 * Picks the reading of German words that are spelled alike and sound different. Four passes go
 * over the text in turn: number of nouns, fixed phrases, topic of the sentence, and adjectives
 * before the noun. They share nothing but the tags in the text, and the first tag a word gets
 * stands, so the order of the passes is their order of priority. The closest evidence, an article
 * or a set phrase, is used before looser hints from further away.
 */
#include "disambiguator/de/disambiguator_de.h"
#include "disambiguator/wordtests.h"

namespace vxtts {

// Of two rules that fit a word, the first decides.
Speechtext disambiguator_de::disambiguate_homographs(Speechtext text) const {
  // The argument is evaluated first, so the number of nouns is read before the phrases.
  text = read_phrases(read_number_of_nouns(std::move(text)));
  // The adjective pass gives NN1 to a noun right after "der", which would also hit "in der Band".
  // read_phrases has tagged that "Band" with F by then, so the broad rule has to stay last.
  return read_behind_adjectives(read_by_topic(std::move(text)));
}

// Matches are sensitive to case, and that carries meaning: "weg" is tagged as an adverb while the
// noun "Weg" is not touched. A capital at the start of a sentence is therefore written out, as in
// "[Dd]er". An article has to stand directly before its noun, so "die Gang" gets F here, but "die
// neue Gang" is left to the later passes.
Speechtext disambiguator_de::read_phrases(Speechtext text) const {
  // "Fidel" and "Nobel" need a space before them in the first rule, so at the start of a text
  // "Fidel" is tagged only with a known surname after it. For "August" a capitalised neighbour is
  // not enough, since German nouns have capitals too: in "Ende August" the name test on "Ende"
  // decides. Lookbehind and lookahead, as around "W.", check the neighbours without making them
  // part of the match.
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),

      // Names, and "George W. Bush"
      tag("(?<= )(Fidel|Nobel){E}", "tavriltags:PM"),
      tag("{B}(Fidel) (?:Castro|Alejandro|Nadal){E}", "tavriltags:PM"),
      tag("{B}(?:[Hh]eißt|[Hh]eißen|[Nn]amens|[Dd]as ist) (August){E}", "tavriltags:PM"),
      tag("{B}(Los) (?:Angeles|del?|Lobos|Fabulosos|Tres|Alamos|Pepes|Cristianos|Girasoles){E}",
          "tavriltags:N"),
      tag("{B}(Brigitte) Bardot{E}", "tavriltags:UO"),
      tag("{B}(?:Herr|Frau) (Berlin){E}", "tavriltags:PM2"),
      tag("{B}(Albert) Uderzo{E}", "tavriltags:PM2"),
      tag("{B}[{U}][{L}]+ (Systems){E}", "tavriltags:PM"),
      tag("{B}([{U}][{l}]+)(?: ist)? (August){E}", "|tavriltags:PM").when(wordtests::name<1>),
      tag("{B}(August) ([{U}][{l}]+){E}", "tavriltags:PM").when(wordtests::name<2>),
      tag(R"({B}(?<=George )(W\.?)(?= Bush)(?![{L}0-9/_-]))", "tavriltags:lang_en"),

      // Nouns of two genders or numbers
      tag("{B}(?:[Dd]ie|[Ee]ine) (Gang){E}", "tavriltags:F"),
      tag("{B}(?:[Dd]er|[Ee]in) (Post){E}", "tavriltags:M"),
      tag("{B}(?:[Dd]ie|[Dd]er|[Ee]ine|[Dd]iese|[Dd]ieser|[Jj]ene|[Jj]ener|[Zz]ur|[Ee]iner|[Mm]eine|[Mm]"
          "einer|[Dd]eine|[Dd]einer|[Ss]eine|[Ss]einer|[Ii]hre|[Ii]hrer|[Ee]ure|[Ee]urer|[Uu]nsere|[Uu]"
          "nserer|[Ww]elche|Cover|Steel|Samba|Country|Hardcore|Party|Soul|Drum|Pop|Show|Electric|Guitar|"
          "Reggae|Punk|Rock|Metal) (Band){E}",
          "tavriltags:F"),
      tag("{B}(?<=die )(Emails?)(?![{L}0-9/_-])", "tavriltags:NN1"),
      tag("{B}(?<=das )(Emails?)(?![{L}0-9/_-])", "tavriltags:NN2"),
      tag("{B}(?:[Dd]as|[Ee]in|[Vv]om) (Tees?){E}", "tavriltags:N"),
      tag("{B}(Hochzeit(?:en)?) des{E}", "tavriltags:NN2"),
      tag("{B}(Hochzeit(?:en)?) der (?:Finanzkrise|Kultur){E}", "tavriltags:NN2"),
      tag("{B}[Dd]er (Objektiv){E}", "tavriltags:M"),
      tag("{B}[Dd]ie Menge des (Humor){E}", "tavriltags:NN2"),
      tag("{B}[Dd]er (Tenor) ist{E}", "tavriltags:NN2"),
      tag("{B}[Dd]as (Model){E}", "tavriltags:N"),
      tag("{B}[Dd]as (Hexen){E}", "tavriltags:N"),
      tag("{B}[Dd]as (Iren){E}", "tavriltags:N"),
      tag("{B}[Dd]ie (Raps){E}", "tavriltags:PLU"),
      tag("{B}[Dd]as (Fes){E}", "tavriltags:N"),
      tag("{B}[Dd]as (Collagen){E}", "tavriltags:N"),
      tag("{B}[Kk]omme aus (Göttin){E}", "tavriltags:N"),
      tag("{B}[Dd]as (Aba){E}", "tavriltags:NN"),
      tag("{B}[Dd]es (Schubs){E}", "tavriltags:NN2"),
      tag("{B}[Dd]er (Boot){E}", "tavriltags:M"),
      tag("{B}[Dd]as (Os){E}", "tavriltags:N"),
      tag("{B}[Dd]as (Nepomuk){E}", "tavriltags:N"),
      tag("{B}(?:[Dd]ie|[Ee]ine) (Heroin){E}", "tavriltags:F"),
      tag("{B}(?:[Dd]ie|[Ee]ine) (Jota){E}", "tavriltags:F"),
      tag("{B}[Dd]as (Quark){E}", "tavriltags:N"),
      tag("{B}[Dd]er (Rentier){E}", "tavriltags:M"),
      tag("{B}[Dd]er (Rom){E}", "tavriltags:M"),
      tag("{B}[Dd]as (Service){E}", "tavriltags:N"),
      tag("{B}[Dd]as (Session){E}", "tavriltags:NN2"),
      tag("{B}[Dd]as (Pascha){E}", "tavriltags:N"),

      // Verbs, adjectives and adverbs
      tag("(?<![{L}0-9'/_-])(Dabei|Dafür|Damit|Dazu){E}", "tavriltags:AB2"),
      tag(R"((?<![{L}\.0-9\:-])(weg)(?![/{L}0-9]))", "tavriltags:AB"),
      tag("{B}[Dd]as Kind (unternehmen){E}", "tavriltags:VB2"),
      tag("{B}[Ll]ieß (durchlaufen){E}", "tavriltags:VB2"),
      tag("{B}([Dd]urchlaufen) lassen{E}", "tavriltags:VB2"),
      tag("{B}[Ww]ürden? (übergehen){E}", "tavriltags:VB2"),
      tag("{B}[Ss]ich (unterstehen){E}", "tavriltags:VB2"),
      tag("{B}(?:[Ww]urde|[Ii]st) (unterminiert){E}", "tavriltags:JJ2"),
      tag("{B}(?:[Dd]ie|[Vv]on) (erblichen){E}", "tavriltags:JJ"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
