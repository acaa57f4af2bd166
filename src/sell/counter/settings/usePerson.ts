/*
 * Holds the form for adding a person of the counter or changing one, and decides which calls a
 * save makes. The typed values start from the given person, or from an active cashier with no name
 * when there is none. Each render derives from them the hint, whether a new PIN is demanded and
 * whether saving is allowed. Saving and clearing the PIN both pass through one runner, which
 * reports failures and calls `onDone` only after success.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { pinProblem } from '#/sell/till/rules/pinProblem'
import type { PosRole } from '#/sell/till/rules/roleCan'
import { clearPosPin, createPosStaff, patchPosStaff, setPosPin } from '#/sell/till/client'
import { useBooking } from '#/ui/page/useBooking'
import { approver, needsNewPin, type StaffSummary } from './counterPeople'
import { errorCode, failWords, KNOWN_CODES, pinLengthWords } from './failWords'

type Problem = ReturnType<typeof pinProblem>

function hintOf(problem: Problem, role: PosRole, mustType: boolean, hasPin: boolean): string {
  switch (problem) {
    case 'LENGTH':
      return pinLengthWords(role)
    case 'DIGITS':
      return tr('A PIN is digits only.')
    case 'TOO_SIMPLE':
      return tr('Choose a PIN that is not one digit repeated or a simple run.')
    case null:
      if (mustType) return tr('To make this person a manager or admin, type a new 6-digit PIN too.')
      return hasPin
        ? tr('Leave empty to keep the PIN as it is.')
        : tr('A person with no PIN cannot sign in to the counter.')
  }
}

/** What is typed about a person of the counter, and its saving. */
export function usePerson(person: StaffSummary | null, onDone: () => void) {
  const [name, setName] = useState('')
  const [role, setRole] = useState<PosRole>(person?.posRole ?? 'cashier')
  const [pin, setPin] = useState('')
  const [isActive, setActive] = useState(person?.isActive ?? true)
  /** The server found the PIN that is set too short for the role. */
  const [isPinShort, setPinShort] = useState(false)
  const [fail, setFail] = useState('')
  const { busy, book } = useBooking({
    form: `counter person ${person?.id ?? 'new'}`,
    why: (error) => failWords(error, role),
  })

  const problem = pin ? pinProblem(pin, role) : null
  // Typing any PIN ends this demand, and from then on `pinProblem` judges what was typed.
  // `isPinShort` covers the case that only the server can tell, when it turns down a role change
  // made without a new PIN.
  const mustType =
    person !== null && !pin && approver(role) && (needsNewPin(person, role, pin) || isPinShort)
  // A new person counts as changed once the name holds more than spaces, so '  ' cannot be saved.
  const isChanged = person
    ? role !== person.posRole || pin !== '' || isActive !== person.isActive
    : name.trim() !== ''

  const run = async (send: (keyed: Keyed) => Promise<unknown>, step = '') => {
    setFail('')
    const isDone = await book(send, {
      step,
      failed: (why, error) => {
        // With no PIN typed, a length error is about the stored one, so it turns into the demand
        // for a new PIN instead of a failure message.
        if (person && !pin && errorCode(error, KNOWN_CODES) === 'PIN_LENGTH') setPinShort(true)
        else setFail(why)
      },
    })
    if (isDone) onDone()
  }

  const save = async (keyed: Keyed) => {
    if (!person) {
      await createPosStaff({ name: name.trim(), posRole: role, ...(pin ? { pin } : {}) }, keyed)
      return
    }
    // The role travels with a new PIN: the server checks one by the other.
    if (pin) await setPosPin(person.id, { pin, posRole: role })
    // Only what differs is sent. Cashier to manager with a PIN typed leaves this empty, as
    // `setPosPin` has already carried the role; switching the person off as well leaves just
    // `isActive`.
    const change = {
      ...(!pin && role !== person.posRole ? { posRole: role } : {}),
      ...(isActive !== person.isActive ? { isActive } : {}),
    }
    if (Object.keys(change).length > 0) await patchPosStaff(person.id, change)
  }

  return {
    name,
    setName,
    role,
    setRole,
    pin,
    setPin,
    isActive,
    setActive,
    hint: hintOf(problem, role, mustType, person?.hasPin ?? false),
    isPinWrong: problem !== null || mustType,
    busy,
    fail,
    canSave: isChanged && problem === null && !mustType,
    save: () => void run(save),
    clearPin: () => {
      if (person) void run((keyed) => clearPosPin(person.id, keyed), 'clear')
    },
  }
}
