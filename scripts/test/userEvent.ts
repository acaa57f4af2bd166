import { waitFor } from '@testing-library/react'
import library, { type UserEvent } from '@testing-library/user-event'

/** What a button is called that is busy: the library presses at once, and fails. */
const isLocked = (failure: unknown): boolean => /pointer-events: none/.test(String(failure))

/** People wait until a button can be pressed. */
function patient<User extends Pick<UserEvent, 'click'>>(user: User): User {
  const click = async (element: Element) => {
    try {
      await user.click(element)
    } catch (failure) {
      if (!isLocked(failure)) throw failure
      await waitFor(() => user.click(element))
    }
  }
  return { ...user, click }
}

type Options = Parameters<typeof library.setup>[0]

/** Someone who uses a screen. */
export const userEvent = {
  ...patient(library),
  setup: (options?: Options) => patient(library.setup(options)),
}
