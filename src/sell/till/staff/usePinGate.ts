import { useEffect, useRef, useState } from 'react'
import type { TextInputInstance } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { beep } from '#/platform/beep'
import { giveNext } from '#/platform/readerCodes'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import { TimeoutError } from '#/net/errors'
import { inTime } from '#/net/fetchWithTimeout'
import { isRecord } from '#/net/isRecord'
import { store } from '#/net/session'
import { isLineSlow, noteSlowLine } from '#/net/slowLine'
import { verifyPosPin } from '../client'
import { pinAnswer, type PinVerdict } from '../rules/pinAnswer'
import { SIGN_IN } from '../rules/roleCan'
import { approvers, withPin } from './approvals'
import { isHidden, type PosStaff } from './cleanStaff'
import { isLost } from './keptStaff'
import { afterTry, lockedMs, type PinTries } from './pinTries'
import { verifyPin } from './verifyPin'
import type { PinGateInputs } from './PinGate'

/** So long does a customer wait for the server's word on a PIN that this phone can check, too. */
const FOR_SERVER_MS = 3000

type Tries = Readonly<Record<string, PinTries>>

const triesKey = (shop: string): string => `ql.pos.tries.${shop}`

const isTries = (value: unknown): value is PinTries =>
  isRecord(value) && Number.isFinite(value['fails']) && Number.isFinite(value['until'])

async function readTries(shop: string): Promise<Tries> {
  try {
    const kept: unknown = JSON.parse((await store.get(triesKey(shop))) ?? '{}')
    return isRecord(kept)
      ? Object.fromEntries(
          Object.entries(kept).filter((one): one is [string, PinTries] => isTries(one[1])),
        )
      : {}
  } catch {
    return {}
  }
}

/** The wrong PINs of the shop's people on this phone; undefined until they are read. */
function useTries(shop: string): [Tries | undefined, (id: string, tries: PinTries) => void] {
  const [tries, setTries] = useState<Tries>()
  useEffect(() => {
    let gone = false
    void readTries(shop).then((read) => {
      if (!gone) setTries(read)
    })
    return () => {
      gone = true
    }
  }, [shop])
  const write = (id: string, next: PinTries) => {
    const all = { ...tries, [id]: next }
    setTries(all)
    store.set(triesKey(shop), JSON.stringify(all)).catch(() => {
      // The tries are held as long as the gate is open.
    })
  }
  return [tries, write]
}

/** Draws anew every second, so that locks count down. */
function useSeconds(): void {
  const [, tick] = useState(0)
  useEffect(() => {
    const timer = setInterval(() => tick((count) => count + 1), 1000)
    return () => clearInterval(timer)
  }, [])
}

function wordsOf(verdict: Exclude<PinVerdict, { kind: 'device' | 'locked' }>): string {
  if (verdict.kind === 'notApprover') {
    return tr('This person cannot approve that. Ask a manager or the owner.')
  }
  return verdict.triesLeft === undefined
    ? tr('That PIN is not right.')
    : trf('That PIN is not right. Tries left: {0}', verdict.triesLeft)
}

/** Who can be chosen, and whether their PIN is right. */
export function usePinGate({ shop, staff, approve, online, onDone }: PinGateInputs) {
  const able = approve ? approvers(staff, approve) : withPin(staff)
  const candidates = able.filter((person) => !isLost(person))
  const [chosen, setChosen] = useState<PosStaff | null>(() =>
    candidates.length === 1 ? (candidates[0] ?? null) : null,
  )
  const [pin, setPin] = useState('')
  const field = useRef<TextInputInstance>(null)
  const [checking, setChecking] = useState(false)
  const [message, setMessage] = useState<string | null>(null)
  const [tries, writeTries] = useTries(shop)
  useSeconds()

  // By the time of the last tick, half a minute would begin at 31 seconds.
  const lockedSeconds = ({ id }: PosStaff): number =>
    Math.ceil(lockedMs(tries?.[id], Date.now()) / 1000)

  /** Null when the server leaves it to the phone. */
  async function askServer(person: PosStaff): Promise<boolean | null> {
    if (!online || !(approve || isHidden(person))) return null
    const isHere = !isHidden(person)
    // On a line that is half there a queue would wait for a minute, and without one it does not.
    if (isHere && isLineSlow()) return null
    try {
      const asked = verifyPosPin(person.id, pin, approve ?? SIGN_IN)
      await (isHere ? inTime(asked, FOR_SERVER_MS) : asked)
      return true
    } catch (error) {
      if (error instanceof TimeoutError) noteSlowLine()
      const verdict = pinAnswer(error)
      if (verdict.kind === 'device') return null
      if (verdict.kind === 'locked') {
        writeTries(person.id, { fails: 0, until: Date.now() + verdict.seconds * 1000 })
      } else {
        setMessage(wordsOf(verdict))
      }
      return false
    }
  }

  async function askPhone(person: PosStaff): Promise<boolean> {
    if (isHidden(person)) {
      setMessage(tr('This phone needs the internet to check this PIN. Connect, then try again.'))
      return false
    }
    const right = person.pin !== null && (await verifyPin(pin, person.pin))
    writeTries(person.id, afterTry(tries?.[person.id], right, Date.now()))
    if (!right) setMessage(tr('That PIN is not right.'))
    return right
  }

  async function check(): Promise<void> {
    if (!chosen?.pin || !tries || checking || pin.length < 4) return
    if (lockedMs(tries[chosen.id], Date.now()) > 0) return
    setChecking(true)
    setMessage(null)
    const right = (await askServer(chosen)) ?? (await askPhone(chosen))
    setChecking(false)
    setPin('')
    if (right) onDone(chosen)
    // A browser has taken the focus with Enter.
    else field.current?.focus()
  }

  useReaderCodes((code) => {
    if (checking && !approve) {
      // The bill for it opens in a moment.
      giveNext(code)
      return
    }
    beep()
    setMessage(tr('Type the PIN first, then scan.'))
  })

  return {
    candidates,
    /** There are people with a PIN, and this phone cannot read who they are. */
    unreadable: able.length > 0 && candidates.length === 0,
    chosen,
    choose: (person: PosStaff) => {
      setChosen(person)
      setPin('')
      setMessage(null)
      // Pressed once more, the name has taken the focus in a browser.
      field.current?.focus()
    },
    field,
    pin,
    typePin: (text: string) => {
      // A field that is switched off while the PIN is checked would close the keyboard.
      if (checking) return
      setPin(text.replace(/\D/g, '').slice(0, 6))
      setMessage(null)
    },
    checking,
    message,
    lockedSeconds,
    check: () => void check(),
  }
}
