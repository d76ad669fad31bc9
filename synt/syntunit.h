#pragma once

#include <cstdint>

namespace vxtts {

// One recorded phone, as the unit file (".udb") of a voice holds it, little-endian. Consecutive records
// follow each other in the recordings. Positions and lengths are in samples at 22050 Hz; the codes are those
// of SyntTarget.
struct SyntUnit {
  uint32_t start;  // in the recordings
  uint16_t length;
  uint16_t middle;  // where its second half begins
  uint8_t penalty;
  uint8_t unused9;
  uint16_t innerMark;  // length of a lead-in, 0 for none
  uint8_t f0Start;     // on a logarithmic scale, 0 when unvoiced
  uint8_t f0End;
  uint8_t f0Mid;
  uint8_t phone;      // 0 between utterances
  uint8_t unitFlags;  // 1 function word, 4 foreign word
  uint8_t unitPosInPhrase;
  uint8_t unitPosInSyll;
  uint8_t unitSyllPosInPhrase;
  uint8_t unitSentenceType;
  uint8_t unused21[2];
  uint8_t accent;  // 'H', 'I' or another letter
  uint8_t link;    // 'R' to the record before, 'S' to the next, 'T' to both
  int8_t unitSpellOut;
  uint8_t unitMonosyllabic;
  uint8_t edgeKind;
  uint8_t unitBoundaryTone;
  uint8_t unitSyllPosInWord;
  int8_t unitStress;
  uint8_t unused31;
  uint8_t unitFlags2;
  uint8_t unused33[3];
  int8_t specStart[5];
  int8_t specMid[5];
  int8_t specEnd[5];
  uint8_t unused51;

  bool links_to_previous() const { return link == 'R' || link == 'T'; }
  bool links_to_next() const { return link == 'S' || link == 'T'; }
};
static_assert(sizeof(SyntUnit) == 52);

}  // namespace vxtts
