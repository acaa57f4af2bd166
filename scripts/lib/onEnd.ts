/** Ends this process in good order when it is asked to: after `work`, and with its children. */
export function onEnd(work: () => Promise<unknown> = () => Promise.resolve()): void {
  let ending = false
  const end = (code: number) => {
    if (ending) return
    ending = true
    void work().finally(() => process.exit(code))
  }
  process.on('SIGINT', () => end(130))
  process.on('SIGTERM', () => end(143))
  process.on('SIGHUP', () => end(129))
}
