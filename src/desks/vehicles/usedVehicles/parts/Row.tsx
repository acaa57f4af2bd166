/*
 * Draws one used vehicle as an entry of the register, with its purchase, papers and sale as lines
 * and the EditForm as the entry's form. Codes such as the source or status become words through
 * the rules and are then translated. Lines for optional facts are left out when the vehicle has
 * none.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Entry } from '#/desks/kit/Entry'
import { paidByWord } from '#/desks/kit/rules/paidBy'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import type { UsedVehicle } from '../client'
import { paperWord, sellerIdWord, sourceWord, statusWord } from '../rules/words'
import { EditForm } from './EditForm'

export function Row({ vehicle }: { vehicle: UsedVehicle }) {
  const { make, model, yearOfMfg, papersPending, invoiceNumber, status } = vehicle
  // With a registration number the entry is named by it, and the chassis number moves here;
  // without one the chassis number is the name and isn't repeated. The test against null lets a
  // reading of 0 km through and drops both null and undefined.
  const body = dotted([
    vehicle.regNo && vehicle.chassisNo,
    vehicle.engineNo && trf('Engine {0}', vehicle.engineNo),
    vehicle.colour,
    vehicle.kmReading != null && trf('{0} km', vehicle.kmReading),
  ])
  // How the seller was paid is told only for a private purchase outside an exchange; an exchanged
  // vehicle names its bill instead. An ID kind without its last characters reads "Seen". The
  // margin is added to the bill only if it isn't null, so a margin of 0 is still shown.
  return (
    <Entry
      item={vehicle}
      name={vehicle.regNo || vehicle.chassisNo}
      what={[make, model, yearOfMfg].filter(Boolean).join(' ')}
      form={<EditForm vehicle={vehicle} />}
    >
      <KV label={tr('Bought on')} value={fmtDay(vehicle.purchasedOn)} />
      <KV
        label={tr('Bought from')}
        value={dotted([vehicle.sellerName, vehicle.sellerPhone, tr(sourceWord(vehicle.source))])}
      />
      {vehicle.sellerIdKind && (
        <KV
          label={tr(sellerIdWord(vehicle.sellerIdKind))}
          value={vehicle.sellerIdLast4 ? `…${vehicle.sellerIdLast4}` : tr('Seen')}
        />
      )}
      {body !== '' && <KV label={tr('Vehicle')} value={body} />}
      <KV
        label={tr('Bought for')}
        value={dotted([
          formatPaise(vehicle.purchasePaise),
          vehicle.exchanged && trf('with bill {0}', vehicle.exchanged.invoiceNumber ?? ''),
          vehicle.source === 'PRIVATE' &&
            !vehicle.exchanged &&
            vehicle.paidBy &&
            tr(paidByWord(vehicle.paidBy)),
        ])}
      />
      {vehicle.itcClaimed && <Body dim>{tr('Input tax credit was taken on this purchase')}</Body>}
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
          {vehicle.marginPaise === null
            ? trf('bill {0}', invoiceNumber)
            : trf('bill {0}, margin {1}', invoiceNumber, formatPaise(vehicle.marginPaise))}
        </Body>
      ) : null}
    </Entry>
  )
}
