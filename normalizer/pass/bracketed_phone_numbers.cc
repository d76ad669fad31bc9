/*
 * Hands the text back unchanged, whatever language is passed in.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext read_bracketed_phone_numbers(const normalizer_general&, Speechtext text) {
  return text;
}

}  // namespace vxtts::pass
