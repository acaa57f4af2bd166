import { formatPaise } from '#/billing/units'
import type { BrandScheme } from '#/documents/purchases/suppliers/client'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import { Err } from '#/desks/vehicles/parts/register/Err'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'
import { kindWord, statusWord } from '../rules/words'
import { EditForm } from './EditForm'

interface RowProps {
  scheme: BrandScheme
  toggle: () => void
  form: FormEvents | null
}

export function Row({ scheme, toggle, form }: RowProps) {
  const name = `${scheme.brandName} · ${scheme.title}`
  const facts = [
    tr(kindWord(scheme.kind)),
    ...(scheme.toDate ? [trf('last day {0}', fmtDay(scheme.toDate))] : []),
    tr(statusWord(scheme.status)),
  ]
  return (
    <Card gap={4} label={name}>
      <Body strong>{name}</Body>
      <Body dim>{facts.join(' · ')}</Body>
      {scheme.overdue && <Err text={tr('Past the last day')} />}
      <KV label={tr('Expected')} value={formatPaise(scheme.expectedPaise)} />
      <KV label={tr('Received')} value={formatPaise(scheme.receivedPaise)} />
      <KV strong label={tr('Owed')} value={formatPaise(scheme.owedPaise)} />
      <BtnRow>
        <Btn flex={1} kind="ghost" label={form ? tr('Close') : tr('Update')} onPress={toggle} />
      </BtnRow>
      {form && <EditForm scheme={scheme} {...form} />}
    </Card>
  )
}
