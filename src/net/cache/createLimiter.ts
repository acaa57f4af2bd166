/** Runs at most so many tasks at once; the others wait in the order in which they came. */
export function createLimiter(atOnce: number): <T>(task: () => Promise<T>) => Promise<T> {
  let running = 0
  const waiting: (() => void)[] = []
  const next = () => {
    while (running < atOnce && waiting.length > 0) {
      running++
      waiting.shift()?.()
    }
  }
  return (task) =>
    new Promise((resolve, reject) => {
      waiting.push(() => {
        void task()
          .then(resolve, reject)
          .finally(() => {
            running--
            next()
          })
      })
      next()
    })
}
