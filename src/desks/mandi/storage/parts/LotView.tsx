/*
 * Loads one lot and shows its figures with everything that can be done to it. Two conditions
 * decide what is offered: bills and the statement need a lot number, while changing, closing and
 * adding entries need the status OPEN. Rent can therefore still be billed after a lot is closed.
 * The sums in the closing question are worked out from the same loaded lot as the figures above
 * it.
 */
import { formatPaise } from '#/billing/units'
import { percentOf } from '#/books/accounting/rules/percentOf'
import { Answer } from '#/desks/kit/Answer'
import { BillButton } from '#/desks/kit/BillButton'
import { DeedButton } from '#/desks/kit/DeedButton'
import { ShareSlip } from '#/desks/kit/ShareSlip'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import {
  billWarehouseLot,
  closeWarehouseLot,
  getWarehouseLot,
  warehouseStatementSource,
} from '../client'
import { bagCount } from '#/desks/mandi/rules/counts'
import { GOODS_KINDS, type RentBasis, rentUnbilledOf, type StorageLot } from '../rules/lot'
import { AddEntry } from './AddEntry'
import { Entries } from './Entries'

interface LotViewProps {
  id: string
  onEdit: () => void
}

export function LotView({ id, onEdit }: LotViewProps) {
  // The id is the dependency, so the view loads again when it is given another lot.
  const load = useLoad(() => getWarehouseLot(id), [id])
  return <Answer load={load}>{(lot) => <Shown lot={lot} onEdit={onEdit} />}</Answer>
}

function Shown({ lot, onEdit }: { lot: StorageLot; onEdit: () => void }) {
  // A lot that comes without entries is shown as one that has none.
  const { id, number, status, rentDelivered, rentSeasonEnd, rentDraft, entries = [] } = lot
  const openBill = useOpenBill()
  // Interest is given up only once the principal is back. With no principal and ₹350 due this is
  // 350_00, and the same sum goes into the question, into lowers and into the request. While a
  // loan is out it is 0, so the question names no interest and closeWarehouseLot sends none. A due
  // sum below zero counts as 0 too.
  const forgivenPaise = lot.principalPaise > 0 ? 0 : Math.max(0, lot.interestDuePaise)
  // Needed only for the warning in the closing question. At 0 that paragraph is left out.
  const rentPaise = rentUnbilledOf(lot)
  // The bag count is not sent; the server gets the basis alone. It disables the button when there
  // is nothing to bill and is part of the key: when "DELIVERED 40" becomes "DELIVERED 55", React
  // builds a new button that keeps no state from the bill before.
  const bill = (basis: RentBasis, label: string, bags: number) => (
    <BtnRow>
      <BillButton
        key={`${basis} ${bags}`}
        item={{ id }}
        kind="ghost"
        label={label}
        sends={`POST /warehouse/lots/${id}/bill`}
        make={(keyed) => billWarehouseLot(id, basis, keyed)}
        disabled={bags < 1}
      />
    </BtnRow>
  )
  // The closing question is put together from paragraphs. With no interest to give up and no rent
  // left to bill, it is just the lot number. With both, the interest comes first and the rent
  // after it, parted by an empty line. The draft button makes no bill: it opens the invoice that
  // rentDraft names. Entries gets the same OPEN test as the buttons, so voiding ends together with
  // adding.
  return (
    <>
      <Figures lot={lot} />
      {lot.notes && <Note>{lot.notes}</Note>}
      {lot.gstReview && (
        <Note>{tr('Storage of these goods is taxed. Check the rate with your CA.')}</Note>
      )}
      {lot.gstExempt && <Note>{tr('Storage of these goods is billed without GST.')}</Note>}
      {number !== '' && (
        <>
          {bill('DELIVERED', tr('Bill the rent of delivered bags'), rentDelivered.bags)}
          {bill('SEASON_END', tr('Bill the rent of all bags (season end)'), rentSeasonEnd.bags)}
          {rentDraft && (
            <BtnRow>
              <Btn
                flex={1}
                kind="ghost"
                label={`${tr('Bill')}: ${tr('Draft')}`}
                onPress={() => openBill(rentDraft.invoiceId)}
              />
            </BtnRow>
          )}
        </>
      )}
      {status === 'OPEN' && (
        <>
          <BtnRow>
            <Btn flex={1} kind="ghost" label={tr('Change')} onPress={onEdit} />
            <DeedButton
              label={tr('Close the lot')}
              title={tr('Close this lot?')}
              asks={[
                forgivenPaise > 0
                  ? trf(
                      '{0}: {1} of interest was not paid. If you close the lot, nobody is asked for it any more.',
                      number,
                      formatPaise(forgivenPaise),
                    )
                  : number,
                ...(rentPaise > 0
                  ? [
                      trf(
                        'Rent not billed yet: {0}. It can still be billed under “Closed”.',
                        formatPaise(rentPaise),
                      ),
                    ]
                  : []),
              ].join('\n\n')}
              sends={`POST /warehouse/lots/${id}/close`}
              doing={tr('close lots')}
              lowers={forgivenPaise > 0 ? formatPaise(forgivenPaise) : undefined}
              send={(keyed) => closeWarehouseLot(id, forgivenPaise, keyed)}
              onSaved={() => undefined}
            />
          </BtnRow>
          <AddEntry lot={lot} />
        </>
      )}
      <Section>{trc('lot', 'Entries')}</Section>
      <Entries entries={entries} isOpen={status === 'OPEN'} />
      {number !== '' && (
        <>
          <Section>{tr('Lot statement')}</Section>
          <ShareSlip name={number} source={() => warehouseStatementSource(id)} />
        </>
      )}
    </>
  )
}

/**
 * Shows the sums as they came with the lot and works out none of its own. Rows for the loan limit
 * and the interest rate appear only when those are set.
 */
function Figures({ lot }: { lot: StorageLot }) {
  // Undefined for a kind that GOODS_KINDS does not list; the row then shows the commodity alone.
  const kind = GOODS_KINDS.find(([one]) => one === lot.goodsKind)?.[1]
  // Puts the bags behind the money, as the two rent rows cover different bags: 40 delivered at
  // ₹110 make ₹4,400.00, next to a larger sum for all.
  const rent = ({ paise, bags }: StorageLot['rentDelivered']) =>
    `${formatPaise(paise)} (${bagCount(bags)})`
  // The loan limit is chosen with a ternary that ends in null, because a limit of 0 before &&
  // would itself be rendered, and React Native takes no bare text or number inside a View. The
  // interest test gives a boolean, so && will do there.
  return (
    <Card gap={6}>
      <KV strong label={tr('Depositor')} value={lot.depositorName} />
      <KV label={tr('Goods')} value={dotted([lot.commodity, kind && tr(kind)])} />
      <KV label={tr('Season')} value={dotted([lot.season, lot.chamber])} />
      <KV label={tr('Rent for a bag')} value={formatPaise(lot.ratePerBagPaise)} />
      {lot.loanPerBagPaise ? (
        <KV label={tr('Most you lend per bag')} value={formatPaise(lot.loanPerBagPaise)} />
      ) : null}
      {lot.interestBps > 0 && (
        <KV label={tr('Interest on a loan (% a year)')} value={percentOf(lot.interestBps)} />
      )}
      <KV label={tr('Bags received')} value={String(lot.bagsIn)} />
      <KV label={tr('Bags delivered')} value={String(lot.bagsOut)} />
      <KV strong label={tr('Bags inside')} value={String(lot.bagsBalance)} />
      <KV label={tr('Loan outstanding')} value={formatPaise(lot.principalPaise)} />
      <KV
        label={trf('Interest due to {0}', fmtDay(lot.asOn))}
        value={formatPaise(lot.interestDuePaise)}
      />
      <KV label={tr('Rent on delivered bags, not billed')} value={rent(lot.rentDelivered)} />
      <KV strong label={tr('Rent if all bags are billed')} value={rent(lot.rentSeasonEnd)} />
    </Card>
  )
}
