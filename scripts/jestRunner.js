// Runs test files as Jest does, but gives its worker processes enough time to end.

const runner = require.resolve('jest-runner')
// Other packages may bring another version.
const { Worker } = require(require.resolve('jest-worker', { paths: [runner] }))

/**
 * How long a worker may go on after Jest's own limit, in milliseconds. That limit is half a second, too short on a busy
 * machine.
 */
const EXTRA_TIME_MS = 5000

const { end } = Worker.prototype

/**
 * Ends the workers, and resolves once they are gone. `forceExited` is true if a worker had to be killed, because its
 * tests have left something open. Jest then reports a leak.
 *
 * A worker that has nothing left to do disconnects, and then frees its memory. With a gigabyte that may take seconds.
 * Jest itself would kill it meanwhile, and report a leak that doesn't exist.
 */
Worker.prototype.end = async function () {
  let forceExited = false
  for (const worker of this._workerPool.getWorkers()) {
    const { forceExit } = worker
    const killIfConnected = () => {
      if (!worker.isWorkerRunning()) return
      forceExited = true
      forceExit.call(worker)
    }
    worker.forceExit = () => void setTimeout(killIfConnected, EXTRA_TIME_MS).unref()
  }
  await end.call(this)
  return { forceExited }
}

module.exports = require(runner)
