/*
 * Ends the audio of a run once, by an explicit call or else by the destructor; a repeated call
 * does nothing.
 */
#include "synt/syntruncontext.h"

#include "audio/audioqueue.h"
#include "synt/synthesizesentence.h"

namespace vxtts {

SyntRunContext::~SyntRunContext() {
  finish_run_queue(*this);
}

void finish_run_queue(SyntRunContext& run, int32_t status) {
  if (!run.queue) return;
  // Set before finish(), so that a consumer woken by the end can already see it.
  if (status < 0 && status != queue_cancelled) run.queue->set_status(status);
  run.queue->finish();
  run.queue = nullptr;
}

}  // namespace vxtts
