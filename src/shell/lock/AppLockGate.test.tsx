/*
 * Tests that the lock hides the application without unmounting it, and that a new sign-in does
 * start it afresh. `Phone` feeds the gate a made-up lock state, and rerendering it with another
 * state locks or unlocks the same tree. The bill inside has what could show through a lock: an
 * amount, an open sheet, typed text and a photo that finishes late.
 */
import { act, render, screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { Text, TextInput } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { expect, it, vi } from 'vitest'
import { userEvent } from '#test/userEvent'
import { alert } from '#/platform/alert'
import { Sheet } from '#/ui/surfaces/Sheet'
import { AppLockGate } from './AppLockGate'
import { type AppLockState } from './createAppLock'
import { AppLockContext, type AppLockContextValue } from './useAppLock'

/**
 * Left open so that the test can finish the photo while the phone is locked.
 */
const photo = Promise.withResolvers<string>()
/**
 * Closes neither sheet; it only counts the back presses that reach one of them.
 */
const pressedBack = vi.fn<() => void>()

/** A bill with a sheet over it, in which a photo is being taken. */
function Bill() {
  // Lives in component state, so the text survives only if the bill stays mounted behind the lock.
  const [note, setNote] = useState('')
  const [taken, setTaken] = useState('')
  return (
    <>
      <Text>₹4,250.00</Text>
      <Sheet visible title="Note" onClose={pressedBack}>
        <TextInput aria-label="Note" value={note} onChangeText={setNote} />
        <Text onPress={() => void photo.promise.then(setTaken)}>Take a photo</Text>
      </Sheet>
      <Sheet visible={taken !== ''} title={taken} onClose={pressedBack}>
        {null}
      </Sheet>
    </>
  )
}

const SignIn = () => <Text>Sign in</Text>

function Phone({ state }: { state: AppLockState }) {
  // Just the members set up here exist, hence the detour through `unknown`. `tryQuietly` answers
  // false, so the lock never opens by itself.
  const lock = { state, rec: null, tryQuietly: async () => false } as unknown
  return (
    <SafeAreaProvider>
      <AppLockContext value={lock as AppLockContextValue}>
        <AppLockGate SignIn={SignIn}>
          <Bill />
        </AppLockGate>
      </AppLockContext>
    </SafeAreaProvider>
  )
}

it('keeps what is typed behind the lock, where nobody sees or reaches it', async () => {
  const user = userEvent.setup()
  const { rerender } = render(<Phone state="unlocked" />)
  await user.type(screen.getByLabelText('Note'), 'Ring first')
  await user.click(screen.getByText('Take a photo'))
  alert('Delete this bill?')
  // With this option `checkVisibility` also counts `visibility: hidden` as unseen, not just an
  // element without a box.
  const isSeen = () => screen.getByText('₹4,250.00').checkVisibility({ visibilityProperty: true })
  expect(isSeen()).toBe(true)

  rerender(<Phone state="locked" />)
  await screen.findByText('The shop is locked.')
  // Sets `taken` behind the lock, which asks for a second sheet; its title must not appear until
  // the lock opens.
  await act(async () => photo.resolve('Front of the shop'))
  alert('₹300.00 came in')
  // The browser's form of a back press. While locked, it must not reach the sheets underneath.
  dispatchEvent(new PopStateEvent('popstate'))
  expect(pressedBack).not.toHaveBeenCalled()
  expect(isSeen()).toBe(false)
  for (const over of ['Front of the shop', 'Delete this bill?', '₹300.00 came in']) {
    expect(screen.queryByText(over)).toBeNull()
  }

  rerender(<Phone state="unlocked" />)
  expect(screen.getByLabelText('Note')).toHaveProperty('value', 'Ring first')
  for (const over of ['Front of the shop', 'Delete this bill?', '₹300.00 came in']) {
    await screen.findByText(over)
  }
  // Clears the two alerts first, so that the next back press goes to a sheet. Two sheets are open
  // by then, yet only one may answer.
  for (const seen of screen.getAllByText('OK')) await user.click(seen)
  dispatchEvent(new PopStateEvent('popstate'))
  expect(pressedBack).toHaveBeenCalledOnce()
})

it('builds all afresh for whoever signs in anew', async () => {
  const user = userEvent.setup()
  const { rerender } = render(<Phone state="unlocked" />)
  await user.type(screen.getByLabelText('Note'), 'Ring first')
  rerender(<Phone state="reauth" />)
  // Questions of other tests may have waited for the lock to open, and name that button, too.
  await screen.findAllByText('Sign in')
  // Goes through the states that follow a new sign-in before unlocking. The empty note at the end
  // shows that the earlier bill was not kept.
  rerender(<Phone state="setNew" />)
  rerender(<Phone state="unlocked" />)
  await waitFor(() => expect(screen.getByLabelText('Note')).toHaveProperty('value', ''))
})
