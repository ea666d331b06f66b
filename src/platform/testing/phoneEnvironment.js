const ReactNativeEnvironment = require(require('react-native/jest-preset').testEnvironment)

/**
 * The environment of each test file that simulates a phone. Stops all timers at the end of the file, as a phone does
 * when the app ends. Otherwise they would go on during the next file, and keep Jest from ending.
 */
module.exports = class PhoneEnvironment extends ReactNativeEnvironment {
  /** Weak references, because a timer that has run out may still hold a whole screen in memory. */
  timers = []

  constructor(...options) {
    super(...options)
    for (const name of ['setTimeout', 'setInterval']) {
      const start = this.global[name]
      this.global[name] = (...values) => {
        const timer = start(...values)
        this.timers.push(new WeakRef(timer))
        return timer
      }
    }
  }

  async teardown() {
    for (const timer of this.timers) clearTimeout(timer.deref())
    await super.teardown()
  }
}
