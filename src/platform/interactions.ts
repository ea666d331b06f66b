const MAX_DELAY_MS = 1000

const running = new Set<object>()
const waiting = new Set<() => void>()

function runWaiting() {
  if (running.size > 0) return
  for (const task of [...waiting]) {
    waiting.delete(task)
    task()
  }
}

/**
 * Reports that an animation or a transition has started. The tasks of `runAfterInteractions` then wait until the
 * returned function is called, for one second at most. Don't use it for animations that loop.
 */
export function startInteraction(): () => void {
  const interaction = {}
  running.add(interaction)
  const end = () => {
    clearTimeout(timer)
    if (running.delete(interaction)) runWaiting()
  }
  // An animation that never reports its end must not block all tasks.
  const timer = setTimeout(end, MAX_DELAY_MS)
  return end
}

/**
 * Runs `task` once all animations that were reported with `startInteraction` have ended. Usually waits two frames
 * first, because the current event may start an animation. `cancel` removes the task.
 */
export function runAfterInteractions(task: () => void): { cancel(): void } {
  waiting.add(task)
  const timer = setTimeout(runWaiting, 2 * 16)
  return {
    cancel() {
      clearTimeout(timer)
      waiting.delete(task)
    },
  }
}
