import { waitFor } from '@testing-library/react'
import library, { type UserEvent } from '@testing-library/user-event'
import { unstable_LowPriority, unstable_scheduleCallback } from 'scheduler'

/** What a button is called that is busy: the library presses at once, and fails. */
const isLocked = (failure: unknown): boolean => /pointer-events: none/.test(String(failure))

/**
 * Until React has nothing left to do. A page is drawn a moment before its buttons hear anything and its
 * fields keep their cursor: on a busy machine a test would act in between, as nobody can.
 */
const settled = () =>
  new Promise<void>((done) => unstable_scheduleCallback(unstable_LowPriority, done))

type Actions = Pick<UserEvent, 'click' | 'type' | 'clear'>

/** People wait until a page is there, and until a button can be pressed. */
function patient<User extends Actions>(user: User): User {
  const click = async (element: Element) => {
    await settled()
    try {
      await user.click(element)
    } catch (failure) {
      if (!isLocked(failure)) throw failure
      await waitFor(() => user.click(element))
    }
  }
  const type: Actions['type'] = async (...typed) => {
    await settled()
    await user.type(...typed)
  }
  const clear = async (element: Element) => {
    await settled()
    await user.clear(element)
  }
  return { ...user, click, type, clear }
}

type Options = Parameters<typeof library.setup>[0]

/** Someone who uses a screen. */
export const userEvent = {
  ...patient(library),
  setup: (options?: Options) => patient(library.setup(options)),
}
