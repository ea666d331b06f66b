const LONGEST_IN_MS = 1000

const running = new Set<object>()
const waiting = new Set<() => void>()

function runWaiting() {
  if (running.size > 0) return
  for (const task of [...waiting]) {
    waiting.delete(task)
    task()
  }
}

/** Says that an animation or a transition has begun; call the answer when it ends. Looping ones don't count. */
export function startInteraction(): () => void {
  const interaction = {}
  running.add(interaction)
  const end = () => {
    clearTimeout(timer)
    if (running.delete(interaction)) runWaiting()
  }
  // An animation whose end is never told must not hold everything back.
  const timer = setTimeout(end, LONGEST_IN_MS)
  return end
}

/** Runs the task once the animations under way have ended, those included that this very event sets off. */
export function afterInteractions(task: () => void): { cancel(): void } {
  waiting.add(task)
  const timer = setTimeout(runWaiting, 2 * 16)
  return {
    cancel() {
      clearTimeout(timer)
      waiting.delete(task)
    },
  }
}
