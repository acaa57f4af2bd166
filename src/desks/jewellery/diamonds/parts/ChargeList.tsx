/*
 * Lists diamond sales or jobs and puts the picked ones on one bill. The caller supplies the words,
 * the way to cancel and the wrapping of the ids, so the same list serves both kinds. A row that
 * can be picked may also be cancelled; a billed one opens its bill instead. Once something is
 * picked, the button for the bill appears, and a saved bill clears the picks and is opened.
 */
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Line } from '#/desks/kit/Line'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { usePicks } from '#/desks/kit/usePicks'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { billDiamonds, type Billed } from '../client'

/** A sale or a job, which goes on a bill. */
interface Charge {
  id: string
  amountPaise: number
  invoiceId?: string | null
  /** It waits on this phone. */
  queued?: boolean
}

interface ChargeListProps<One extends Charge> {
  items: readonly One[]
  titleOf: (one: One) => string
  subOf: (one: One) => string
  /** "Make one bill for the picked sales". */
  billLabel: string
  /**
   * Wraps the picked ids as saleIds or jobIds, which is all that tells the two kinds apart when
   * billing.
   */
  billed: (ids: readonly string[]) => Billed
  /**
   * The path has two uses: it forms the address declared for the cancel button and names the picks
   * of this list.
   */
  cancel: {
    question: string
    path: 'sales' | 'jobs'
    send: (id: string, reason: string, keyed: Keyed) => Promise<unknown>
  }
}

/**
 * Free to be billed or cancelled: on no bill yet, and not waiting on this phone. A missing
 * invoiceId counts like null.
 */
const canPick = ({ invoiceId, queued }: Charge): boolean => !invoiceId && queued !== true

/** What was charged by the carat, to be put on bills. */
export function ChargeList<One extends Charge>({
  items,
  titleOf,
  subOf,
  billLabel,
  billed,
  cancel,
}: ChargeListProps<One>) {
  const { online } = useConnection()
  const openBill = useOpenBill()
  // The same canPick that draws the buttons is given to the picks, so both follow one rule.
  const { picked, toggle, clear } = usePicks<One>(items, cancel.path, canPick)
  // The button's record uses a sorted copy: picking b then a gives 'a b', just like a then b. The
  // copy matters because sort changes an array in place.
  const ids = picked.map(({ id }) => id)
  return (
    <>
      <Card>
        {items.map((one, at) => {
          const isPicked = ids.includes(one.id)
          // Held in a const so that the check for a bill still counts inside the press handler,
          // where TypeScript would not trust a property of the row.
          const { invoiceId } = one
          // A press on the line opens the bill of a billed row and picks or unpicks a free one. A
          // queued row gets no press at all, since spreading false adds nothing.
          return (
            <View key={one.id}>
              <Line
                first={at === 0}
                title={titleOf(one)}
                sub={subOf(one)}
                right={formatPaise(one.amountPaise)}
                tag={
                  invoiceId
                    ? { label: tr('Open the bill'), tone: 'done' }
                    : { label: tr('Not billed'), tone: 'wait' }
                }
                {...(invoiceId
                  ? { onPress: () => openBill(invoiceId) }
                  : canPick(one) && { onPress: () => toggle(one) })}
              />
              {canPick(one) && (
                <BtnRow>
                  <Btn
                    flex={1}
                    kind={isPicked ? 'primary' : 'ghost'}
                    label={isPicked ? tr('Picked') : tr('Pick')}
                    onPress={() => toggle(one)}
                  />
                  <View style={{ flexGrow: 1, flexShrink: 1 }}>
                    <CancelWithReason
                      label={tr('Cancel')}
                      question={cancel.question}
                      least={2}
                      most={120}
                      sends={`POST /diamonds/${cancel.path}/${one.id}/cancel`}
                      doing={tr('sell diamonds')}
                      send={(reason, keyed) => cancel.send(one.id, reason, keyed)}
                    />
                  </View>
                </BtnRow>
              )}
            </View>
          )
        })}
      </Card>
      {ids.length > 0 && (
        <>
          {!online && (
            <Note>{tr('Making a bill needs the internet: the GST is worked out online.')}</Note>
          )}
          <DeedButton
            kind="primary"
            label={billLabel}
            sends="POST /diamonds/bill"
            record={[...ids].sort().join(' ')}
            doing={tr('make bills')}
            send={(keyed) => billDiamonds(billed(ids), keyed)}
            leads
            onSaved={({ invoiceId }) => {
              // The picked rows are on a bill now, so they are let go before leaving for it.
              clear()
              openBill(invoiceId)
            }}
          />
        </>
      )}
    </>
  )
}
