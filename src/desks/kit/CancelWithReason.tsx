import { type ReactNode, useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { Input } from '#/ui/doc/Input'
import { FormLabel } from '#/ui/form/FormLabel'
import { useHeld } from '#/ui/page/leaving'
import { Err } from './Err'
import type { RecordOf } from './rules/form'
import { type AnyWrite, type DeedWords, useAnyDeed } from './useDeed'
import { useMayPress } from './useMayPress'

interface CancelWithReasonProps<Saved, Sends extends AnyWrite> extends Omit<
  DeedWords<Saved>,
  'settle'
> {
  sends: Sends
  /** What the button does, translated: "Cancel lot". */
  label: string
  /** What follows from it. */
  note?: string | undefined
  /** Another question than why it is cancelled. */
  question?: string | undefined
  /** How many letters an answer has at least; 0 where none is needed. */
  least?: number | undefined
  most?: number | undefined
  /** Of one line among many, which would all be red. */
  isQuiet?: boolean
  /** What else is asked. */
  children?: ReactNode
  /** For whoever has the button that opens it, as one of a row. */
  opened?: readonly [isOpen: boolean, setOpen: (isOpen: boolean) => void]
  send: (reason: string, keyed: Keyed) => Promise<Saved>
}

/** Takes something back that others have seen: it asks why, and asks again. */
export function CancelWithReason<Saved, Sends extends AnyWrite>({
  label,
  note,
  question = tr('Why is it cancelled?'),
  least = 1,
  most = 300,
  isQuiet = false,
  opened,
  children,
  send,
  ...words
}: CancelWithReasonProps<Saved, Sends> & RecordOf<Sends>) {
  const own = useState(false)
  const [isOpen, setOpen] = opened ?? own
  const [typed, setTyped] = useState('')
  const { busy, problem, run, mayDo } = useAnyDeed<Saved>(words)
  const { mayPress } = useMayPress(words.sends)
  useHeld(isOpen && typed !== '' ? 'typed' : null)
  const reason = typed.trim()

  async function cancel(): Promise<void> {
    if (!(await run((keyed) => send(reason, keyed)))) return
    setOpen(false)
    setTyped('')
  }
  if (!mayDo) return null
  if (!isOpen) {
    if (opened) return null
    return (
      <Btn
        kind={isQuiet ? 'ghost' : 'danger'}
        label={label}
        disabled={busy}
        onPress={() => setOpen(true)}
      />
    )
  }
  return (
    <Card gap={8}>
      {note ? <Words>{note}</Words> : null}
      <FormLabel>{question}</FormLabel>
      <Input name="" aria-label={question} value={typed} onChangeText={setTyped} maxLength={most} />
      {children}
      <Err
        text={mayPress ? problem : tr('Saving needs the internet. What you typed stays here.')}
      />
      <Btn
        kind="danger"
        label={label}
        disabled={busy || !mayPress || reason.length < least}
        onPress={() => confirm(label, reason || (note ?? ''), label, () => void cancel(), true)}
      />
      <Btn kind="ghost" label={tr('Not yet')} disabled={busy} onPress={() => setOpen(false)} />
    </Card>
  )
}
