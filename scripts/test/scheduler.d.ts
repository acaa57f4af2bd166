/** What React plans its work with. It brings no types. */
declare module 'scheduler' {
  export const unstable_LowPriority: number
  export function unstable_scheduleCallback(priority: number, callback: () => void): unknown
}
