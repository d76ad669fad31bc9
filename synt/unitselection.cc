/*
 * Sizes the selection's lists to two half-units per target, so the sentence's targets must exist
 * before it is built.
 */
#include "synt/unitselection.h"

#include "synt/syntsentence.h"

namespace vxtts {

UnitSelection::UnitSelection(SyntVoice& voice, SyntSentence& sentence)
    : voice(voice),
      sentence(sentence),
      candidates(2 * sentence.targets.size()),
      steps(candidates.size()),
      path(candidates.size()),
      refined(candidates.size()) {}

}  // namespace vxtts
