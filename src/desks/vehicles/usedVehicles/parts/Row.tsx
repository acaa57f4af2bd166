import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import { Head } from '#/desks/vehicles/parts/register/Head'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'
import type { UsedVehicle } from '../client'
import { paperWord, sourceWord, statusWord } from '../rules/words'
import { EditForm } from './EditForm'

interface RowProps {
  vehicle: UsedVehicle
  toggle: () => void
  form: FormEvents | null
}

export function Row({ vehicle, toggle, form }: RowProps) {
  const { make, model, yearOfMfg, papersPending, invoiceNumber, status } = vehicle
  const name = vehicle.regNo || vehicle.chassisNo
  return (
    <Card gap={4} label={name}>
      <Head name={name} what={[make, model, yearOfMfg].filter(Boolean).join(' ')} />
      <KV label={tr('Bought on')} value={fmtDay(vehicle.purchasedOn)} />
      <KV
        label={tr('Bought from')}
        value={`${vehicle.sellerName} · ${tr(sourceWord(vehicle.source))}`}
      />
      <KV label={tr('Bought for')} value={formatPaise(vehicle.purchasePaise)} />
      {status === 'IN_STOCK' && (
        <KV
          label={tr('Papers')}
          value={
            papersPending.map((paper) => tr(paperWord(paper))).join(', ') || tr('All papers done')
          }
        />
      )}
      <KV label={tr('Status')} value={tr(statusWord(status))} />
      {status === 'SOLD' && invoiceNumber ? (
        <Body dim>
          {trf('bill {0}, margin {1}', invoiceNumber, formatPaise(vehicle.marginPaise ?? 0))}
        </Body>
      ) : null}
      <BtnRow>
        <Btn flex={1} kind="ghost" label={form ? tr('Close') : tr('Update')} onPress={toggle} />
      </BtnRow>
      {form && <EditForm vehicle={vehicle} {...form} />}
    </Card>
  )
}
