/** A bill needs two or three answers for its number, and a customer waits for the slip. */
const PROMPT_MS = 1000

let isSlow = false

/** Whether the server was last too slow, though the phone is connected: what can do without it does not wait. */
export const isLineSlow = (): boolean => isSlow

export const noteSlowLine = (): void => {
  isSlow = true
}

/** Every answer tells how long it took. */
export function noteAnswerTime(ms: number): void {
  if (ms < PROMPT_MS) isSlow = false
}
