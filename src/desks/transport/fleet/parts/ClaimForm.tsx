import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { DatePick } from '#/ui/form/DatePick'
import { useBooking } from '#/ui/page/useBooking'
import { amountOf } from '#/desks/transport/rules/amountOf'
import { addLrClaim } from '../client'
import type { ClaimKind, LrClaim } from '../records'
import { CLAIM_KINDS, CLAIMANTS } from '../rules/fleetWords'
import { AmountInput } from './AmountInput'
import { Choice } from './Choice'
import { FormFoot } from './FormFoot'
import { useTypedForm } from './useTypedForm'

const SHORTEST = 3

interface ClaimFormProps {
  lrId: string
  onClose: () => void
  onSaved: () => Promise<void>
}

export function ClaimForm({ lrId, onClose, onSaved }: ClaimFormProps) {
  const [kind, setKind] = useState<ClaimKind>('DAMAGE')
  const [claimant, setClaimant] = useState<LrClaim['claimant']>('CONSIGNEE')
  const [amount, setAmount] = useState('')
  const [claimDate, setClaimDate] = useState(() => indiaDay())
  const [description, setDescription] = useState('')
  const form = useBooking<LrClaim>({
    form: `claim of ${lrId}`,
    doing: tr('record a claim'),
    tell: ({ claimNo }) => claimNo,
  })
  useTypedForm({ amount, description }, onClose)
  const claimedPaise = amountOf(amount)
  const text = description.trim()
  const save = async () => {
    if (!claimedPaise) return
    const claim = { lrId, kind, claimant, description: text, claimedPaise, claimDate }
    if (await form.book((keyed) => addLrClaim(claim, keyed))) await onSaved()
  }
  return (
    <Card gap={8}>
      <Choice of={CLAIM_KINDS} value={kind} onChange={setKind} />
      <Choice of={CLAIMANTS} value={claimant} onChange={setClaimant} />
      <AmountInput label={tr('Amount claimed (Rs)')} value={amount} onChange={setAmount} />
      <DatePick
        value={claimDate}
        onChange={(day) => setClaimDate(day || indiaDay())}
        hint={tr('Claim date')}
        label={tr('Claim date')}
        style={{ marginBottom: 0 }}
      />
      <Input
        placeholder={tr('e.g. 3 bags torn, wet cement')}
        name={tr('What is wrong')}
        value={description}
        onChangeText={setDescription}
        maxLength={300}
      />
      <FormFoot
        label={tr('Save the claim')}
        form={form}
        disabled={!claimedPaise || text.length < SHORTEST}
        onPress={() => void save()}
      />
    </Card>
  )
}
