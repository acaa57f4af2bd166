import { todayIso } from '#/billing/calendarDay'
import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { collectionList } from '../../client'
import { listReceiptBooks } from '../client'
import { BooksCard } from './BooksCard'
import { DayCash } from './DayCash'
import { ReceiptForm } from './ReceiptForm'

/** Money that is taken from door to door, and whose pocket it is in. */
export function CollectorTab() {
  const books = useLoad(listReceiptBooks)
  // Read here, it is on the phone at doors without a signal.
  useLoad(() => collectionList(todayIso().slice(0, 7)))
  return (
    <>
      <Section>{tr('Take a receipt')}</Section>
      <ReceiptForm books={books.data?.items ?? []} />
      <DayCash />
      <Section>{tr('Receipt books')}</Section>
      <Answer load={books} rows={1}>
        {({ items }) => <BooksCard books={items} />}
      </Answer>
    </>
  )
}
