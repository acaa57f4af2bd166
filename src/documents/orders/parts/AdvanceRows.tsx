/*
 * Lists the advances taken before a bill: for each one the day, the way it was paid and the
 * amount, followed by its vouchers. The vouchers are drawn by `AdvanceVoucherRows`, while the
 * warning about money still waiting is decided here. An empty list gives one sentence in place of
 * rows. The rows hold no state and follow the order of the list they are given.
 */
import { Fragment } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import type { AdvanceVoucher, RefundVoucher } from '../client'
import { ADVANCE_SOURCES } from '#/billing/advanceSources'
import { AdvanceVoucherRows } from './AdvanceVoucherRows'

/**
 * Asks for just the fields that are drawn, so an `OrderAdvance` fits as it is, and so does an
 * advance of another kind of record with the same fields.
 */
interface TakenAdvance {
  id: string
  receivedAt: string
  source: string
  /**
   * The whole sum that came in, in paise. Refunds are not taken off it here; they show as vouchers
   * of their own.
   */
  amountPaise: number
  /**
   * Compared with zero to decide on the warning. Of 20000 paise with 5000 unapplied, the row still
   * shows ₹200 and the warning names ₹50.
   */
  unappliedAmountPaise: number
  voucher?: AdvanceVoucher | null | undefined
  /**
   * Left out, it counts as an empty list. The default covers `undefined` alone, so `null` must not
   * be passed.
   */
  refundVouchers?: readonly RefundVoucher[] | undefined
}

interface AdvanceRowsProps {
  advances: readonly TakenAdvance[]
  /**
   * Before there is a bill an unapplied advance is the normal state, so the warning stays away
   * until this is true.
   */
  hasBill: boolean
}

/**
 * Looks the code up in pairs of code and label. A code that isn't in the list is passed to `tr`
 * itself, so a new source still shows something instead of an empty label.
 */
const sourceText = (source: string): string =>
  tr(ADVANCE_SOURCES.find(([code]) => code === source)?.[1] ?? source)

/** What a customer has paid on an order or a job before its bill, with the papers of it. */
export const AdvanceRows = ({ advances, hasBill }: AdvanceRowsProps) => (
  <>
    {advances.length === 0 && <Words>{tr('No advance taken.')}</Words>}
    {advances.map(({ id, voucher, refundVouchers = [], ...advance }) => (
      <Fragment key={id}>
        <KV
          label={dotted([fmtDay(advance.receivedAt), sourceText(advance.source)])}
          value={formatPaise(advance.amountPaise)}
        />
        <AdvanceVoucherRows voucher={voucher} refundVouchers={refundVouchers} />
        {hasBill && advance.unappliedAmountPaise > 0 && (
          <Words tone="warning">
            {trf('{0} not yet set against a bill', formatPaise(advance.unappliedAmountPaise))}
          </Words>
        )}
      </Fragment>
    ))}
  </>
)
