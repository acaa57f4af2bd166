import { ApiError, HeldUp, StrangeAnswer } from './errors'
import { request } from './request'

/** Whether the server itself answers now, whatever it says. */
async function isServerThere(): Promise<boolean> {
  try {
    await request('/businesses/me')
    return true
  } catch (error) {
    return error instanceof ApiError && error.status < 500
  }
}

/**
 * For what waits in a line. While the server restarts, whatever stands before it answers everything: that ends the
 * pass, as a lost connection does. Where it goes on doing so for this one thing alone, it may do so for ever: that
 * fails as `HeldUp`, and those behind it go on. What is sent has to be safe to send twice.
 */
export async function pastTheFront<T>(send: () => Promise<T>): Promise<T> {
  try {
    return await send()
  } catch (error) {
    if (!(error instanceof StrangeAnswer) || !(await isServerThere())) throw error
  }
  try {
    return await send()
  } catch (error) {
    throw error instanceof StrangeAnswer ? new HeldUp(error, error.message) : error
  }
}
