/*
 * Shows a shop's customer notes and supplier notes under two tabs, with one load behind each. Both
 * loads come from useNotes and run whichever tab is open, so a refusal on one side leaves the
 * other readable. The open tab picks the load that drives the offline note, the refusal, the empty
 * state and the button for more rows. After a step on a note the lists call reload, which reads
 * both sides again.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { is403, isModuleOff } from '#/net/refusals'
import { Words } from '#/ui/Words'
import { useTemplate } from '#/trade/useTemplate'
import { useTradeView } from '#/trade/useTradeView'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/doc/Note'
import { CustomerNotes } from '../parts/CustomerNotes'
import { SupplierNotes, UnsoldBooks } from '../parts/SupplierNotes'
import { useNotes } from './useNotes'

type Tab = 'credit' | 'debit'

interface NotesScreenProps {
  initialTab?: Tab | undefined
  onBack: () => void
}

/** Every note of the shop: to its customers, and to its suppliers. */
export function NotesScreen({ initialTab = 'credit', onBack }: NotesScreenProps) {
  // This changes only the wording. Debit notes that the customer load brings are listed whether or
  // not the profile names them.
  const { docs } = useTradeView().profile
  const creditNotes = tr(useTemplate().words.creditNote)
  const chargesMore = docs.includes('salesDebitNote')
  // The prop only sets the tab at first; a later change of it does not move a screen that is
  // already open.
  const [tab, setTab] = useState(initialTab)
  const { customers, suppliers, online, reload } = useNotes()
  const load = tab === 'credit' ? customers : suppliers
  // Rows already read win over most trouble: they stay when the connection goes, and an error
  // beside them is not shown. A 403 is the exception, and its words replace the rows.
  const { data, error } = load
  // This is 0 while nothing has been read, as well as for an empty list. That is why UnsoldBooks,
  // further down, asks for suppliers.data too: without it the part would show before the answer is
  // known. With 20 notes here and a total of 45, the button reads 20 of 45.
  const shown = data?.notes.length ?? 0
  return (
    <DocFrame
      title={tr('Returns')}
      sub={chargesMore ? tr('Credit & debit notes') : tr('Credit notes')}
      onBack={onBack}
      online={online}
    >
      <Chips<Tab>
        options={[
          ['credit', tr('To customers')],
          ['debit', tr('From suppliers')],
        ]}
        value={tab}
        onChange={setTab}
      />
      {!online && !data ? (
        <Note>
          {tr(
            'Returns are kept on the server, because each one moves stock and money against a bill. Reconnect to see them.',
          )}
        </Note>
      ) : is403(error) ? (
        <Note whole>{refusedWords(tab, isModuleOff(error))}</Note>
      ) : (
        <ScreenState
          loading={!data && !error}
          error={data ? undefined : error}
          onRetry={reload}
          skeletonRows={4}
          isEmpty={shown === 0}
          empty={tab === 'credit' ? noCustomerNotes(chargesMore, creditNotes) : noSupplierReturns()}
        >
          {tab === 'credit' && customers.data && (
            <CustomerNotes notes={customers.data.notes} online={online} onChanged={reload} />
          )}
          {tab === 'debit' && suppliers.data && (
            <SupplierNotes notes={suppliers.data.notes} online={online} onChanged={reload} />
          )}
          {data && data.total > shown && (
            <Btn
              kind="ghost"
              label={trf('Show more ({0} of {1})', shown, data.total)}
              disabled={load.loading || !online}
              onPress={load.showMore}
            />
          )}
          {tab === 'credit' && customers.data?.lacksDebits && (
            <Words tone="warning">
              {tr('Customer debit notes could not be read just now, so they are not in this list.')}
            </Words>
          )}
          <Words tone="quiet">{footWords(tab, chargesMore, creditNotes)}</Words>
        </ScreenState>
      )}
      {tab === 'debit' && suppliers.data && shown === 0 && <UnsoldBooks onMade={reload} />}
    </DocFrame>
  )
}

/**
 * Both cases arrive as a 403. A module that is off concerns the whole business, while otherwise it
 * is this account that lacks access, so only the second sends the reader to the owner.
 */
function refusedWords(tab: Tab, isOff: boolean): string {
  if (tab === 'credit') {
    return isOff
      ? tr('Billing is not switched on for this business, so there are no credit notes to show.')
      : tr('Your account cannot see credit notes. Ask the owner for access.')
  }
  return isOff
    ? tr(
        'Purchases is not switched on for this business, so there are no supplier returns to show.',
      )
    : tr('Your account cannot see purchases. Ask the owner for access.')
}

/** @param creditNotes what the menu calls them */
const noCustomerNotes = (chargesMore: boolean, creditNotes: string) => ({
  title: tr('No customer notes yet'),
  body: chargesMore
    ? trf(
        'Nothing has been refunded to or charged extra to a customer. A credit note is raised under Menu › {0}; a debit note from the bill itself, under Charge more.',
        creditNotes,
      )
    : trf(
        'Nothing has been refunded to a customer. A credit note is raised under Menu › {0}.',
        creditNotes,
      ),
})

/**
 * A function and not a constant, so that tr runs when the screen is drawn and not when the module
 * is loaded.
 */
const noSupplierReturns = () => ({
  title: tr('No supplier returns yet'),
  body: tr(
    'Nothing has gone back to a supplier. Open a purchase bill under Purchases and use Return to supplier.',
  ),
})

/**
 * The supplier tab returns early, so chargesMore and creditNotes count only for the customer tab.
 */
function footWords(tab: Tab, chargesMore: boolean, creditNotes: string): string {
  if (tab === 'debit') {
    return tr(
      'To send goods back, open the purchase bill under Purchases and use Return to supplier. Issuing moves the stock and the money in one step, and it is refused once the returns add up to more than the bill — at that point it is a refund, a different decision.',
    )
  }
  const credit = trf('A credit note is raised under Menu › {0}.', creditNotes)
  return chargesMore
    ? `${credit} ${tr(
        'To charge a customer more, open the bill and use Charge more — the server works out the GST and numbers it when you issue it.',
      )}`
    : credit
}
