import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { Input } from '#/ui/doc/Input'
import { FormLabel } from '#/ui/form/FormLabel'

interface CancelWithReasonProps {
  /** What the button does, translated: "Cancel lot". */
  label: string
  note?: string | undefined
  busy: boolean
  /** Tells of its own failure. False keeps the card open, with what was typed. */
  onCancel: (reason: string) => Promise<boolean>
  /** For whoever has the button that opens it. */
  opened?: readonly [isOpen: boolean, setOpen: (isOpen: boolean) => void]
}

/** Takes something back that others have seen: it asks why, and asks again. */
export function CancelWithReason(props: CancelWithReasonProps) {
  const { label, note, busy, onCancel, opened } = props
  const own = useState(false)
  const [isOpen, setOpen] = opened ?? own
  const [typed, setTyped] = useState('')
  const reason = typed.trim()

  async function cancel(): Promise<void> {
    if (!(await onCancel(reason))) return
    setOpen(false)
    setTyped('')
  }
  if (!isOpen) {
    if (opened) return null
    return <Btn kind="danger" label={label} disabled={busy} onPress={() => setOpen(true)} />
  }
  return (
    <Card gap={8}>
      {note ? <Words>{note}</Words> : null}
      <FormLabel>{tr('Why is it cancelled?')}</FormLabel>
      <Input
        name=""
        aria-label={tr('Why is it cancelled?')}
        value={typed}
        onChangeText={setTyped}
        maxLength={300}
        editable={!busy}
      />
      <Btn
        kind="danger"
        label={label}
        disabled={busy || !reason}
        onPress={() => confirm(label, reason, label, () => void cancel(), true)}
      />
      <Btn kind="ghost" label={tr('Not yet')} disabled={busy} onPress={() => setOpen(false)} />
    </Card>
  )
}
