/*
 * Lists who owes for deliveries, grouped by route, with buttons to print or share the list and a
 * press on a name to take the payment. CollectionTab owns the chosen route and loads its sheet;
 * Sheet draws it and reports a new route back through onRoute. Printing and sharing build their
 * paper from the same loaded sheet, so both match what is on screen. A row opens the payment form
 * only when the sheet is fresh, the user may record payments and the row names a payer.
 */
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { useDesk } from '#/desks/kit/Desk'
import { Lines } from '#/desks/kit/Lines'
import { useVisitState } from '#/desks/kit/useVisitState'
import { collectionHtml, collectionText } from '#/desks/memberships/papers/collectionSheet'
import type { SheetWords } from '#/desks/memberships/rules/fees'
import { tr, trc, trf } from '#/i18n/tr'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { canDo } from '#/settings/team/rules/canDo'
import { shareText } from '#/platform/share'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import { deliveryCollection } from '../../client'
import type { CollectionRow, CollectionSheet } from '../../types/money'
import { NOT_READ } from '../customers/CustomersTab'
import { KeptNote } from '../KeptNote'
import { printPage } from '../sheet/RoutePaper'
import { sheetOfRoute } from '../../rules/sheetOfRoute'
import { useKept } from '../useKept'

interface CollectionTabProps {
  online: boolean
  shop: string
}

/** Who owes for their deliveries, for the way from door to door. */
export function CollectionTab({ online, shop }: CollectionTabProps) {
  // The empty string stands for all routes, matching the first chip in Sheet.
  const [route, setRoute] = useVisitState('collected route', () => '')
  // The key is trimmed and lowercased, so spellings of a route that differ only in case or outer
  // spaces share one entry, while the request sends the route as chosen. The `of` and `pick` pair
  // names the sheet of all routes and cuts it down with sheetOfRoute; with no route chosen, the
  // whole sheet passes through untouched.
  const load = useKept(
    ['collection', route.trim().toLowerCase()],
    () => deliveryCollection(route),
    { of: ['collection', ''], pick: (whole) => (route ? sheetOfRoute(whole, route) : whole) },
  )
  return (
    <>
      <KeptNote at={load.at} online={online} />
      <Answer load={load} offline={tr(NOT_READ)}>
        {(sheet) => (
          <Sheet
            sheet={sheet}
            route={route}
            onRoute={setRoute}
            shop={shop}
            // The kept copy still asks for what was just paid.
            isFresh={online && load.at === null}
          />
        )}
      </Answer>
    </>
  )
}

/**
 * A function rather than a constant, so the words are looked up in the language in force when the
 * paper is made. The states none and draft both print a dash, as the rows on screen do, because
 * neither has an issued bill to collect on.
 */
const sheetWords = (): SheetWords => ({
  title: tr('Collection by route'),
  month: tr('Month'),
  noArea: tr('No route'),
  area: tr('Route'),
  subscriber: tr('Customer'),
  accountNo: tr('Account no.'),
  phone: tr('Phone'),
  plan: tr('Item'),
  status: tr('Status'),
  due: trc('delivery', 'Due'),
  collected: tr('Collected'),
  areaTotal: tr('Total for'),
  grandTotal: tr('Total to collect'),
  unpaidOf: tr('{0} of {1} owe money'),
  states: { none: '—', draft: '—', due: tr('Owes'), paid: tr('Paid up') },
})

interface SheetProps {
  sheet: CollectionSheet
  route: string
  onRoute: (route: string) => void
  shop: string
  isFresh: boolean
}

function Sheet({ sheet, route, onRoute, shop, isFresh }: SheetProps) {
  // The total still to collect may be absent from the sheet. The headline then shows just how many
  // owe, instead of claiming a sum of zero.
  const { routes, total, unpaid, dueTotalPaise, areas } = sheet
  const { open, leads } = useDesk()
  // Two conditions: the user's own right to write payments, and a desk that leads to the payment
  // form. Without the second, a press would have nowhere to go.
  const mayTake = canDo(useMyBoxes(), 'payments.write') && leads({ name: 'recordPayment' })
  // Gives the press handler of a row, or undefined where the row must not be pressable. A kept
  // copy may still show 50000 paise due after the customer has paid, and pressing it would prefill
  // that payment a second time; hence isFresh.
  const pressOf = ({ payer, balanceDuePaise }: CollectionRow) =>
    mayTake && isFresh && payer ? () => open(paymentOf(payer, balanceDuePaise)) : undefined
  // Runs pressOf over the rows merely to see whether one of them yields a handler. The hint to
  // press a name therefore follows exactly the rule that makes rows pressable, and nothing is
  // opened here.
  const canTake = areas.some(({ rows }) => rows.some(pressOf))
  // The server has narrowed it to the route already.
  const paper = () => [sheet, '', sheetWords(), shop, formatPaise] as const
  return (
    <>
      {routes.length > 0 && (
        <Chips
          options={[['', tr('All routes')], ...routes.map((one) => [one, one] as const)]}
          value={route}
          onChange={onRoute}
        />
      )}
      <Body strong>
        {dotted([
          trf('{0} of {1} owe money', unpaid, total),
          dueTotalPaise !== undefined && trf('Still to collect: {0}', formatPaise(dueTotalPaise)),
        ])}
      </Body>
      {total > 0 ? (
        <View style={{ marginBottom: 12 }}>
          <BtnRow>
            <Btn
              flex={1}
              kind="ghost"
              label={tr('Print sheet')}
              onPress={() => void printPage(collectionHtml(...paper()))}
            />
            <Btn
              flex={1}
              kind="ghost"
              label={tr('Share')}
              onPress={() => void shareText(collectionText(...paper())).catch(() => undefined)}
            />
          </BtnRow>
        </View>
      ) : (
        <Note>{tr('Nobody on the round owes money.')}</Note>
      )}
      {canTake && <Words tone="quiet">{tr('Press a name to take the money.')}</Words>}
      {areas.map(({ area, rows, dueTotalPaise: due = 0 }) => (
        <Lines
          key={area}
          title={dotted([area ?? tr('No route'), trf('{0} to collect', formatPaise(due))])}
          items={rows}
          none=""
          lineOf={(row) => ({ ...lineOf(row), onPress: pressOf(row) })}
        />
      ))}
    </>
  )
}

/**
 * Fills the payment form with the full balance of the row, as cash coming in. A payer with a
 * single invoiceId sends that one; otherwise the list invoiceIds goes along, so one payment can
 * cover several bills. Exactly one of the two keys is present. A row owing 75000 paise with no
 * invoiceId opens with 75000 and the list.
 */
const paymentOf = (
  { contactId, name, invoiceId, invoiceIds }: NonNullable<CollectionRow['payer']>,
  amountPaise: number,
) =>
  ({
    name: 'recordPayment',
    direction: 'in',
    prefill: {
      contactId,
      party: name,
      amountPaise,
      mode: 'CASH',
      ...(invoiceId ? { invoiceId } : { invoiceIds }),
    },
  }) as const

/** Who has no bill yet has paid nothing up. */
const lineOf = ({
  customerName,
  planName,
  customerPhone,
  billState,
  balanceDuePaise,
}: CollectionRow) => ({
  title: customerName ?? '—',
  sub: dotted([planName, customerPhone]),
  right:
    billState === 'due' ? formatPaise(balanceDuePaise) : billState === 'paid' ? tr('Paid up') : '—',
})
