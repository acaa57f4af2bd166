import { useLoadOnline } from '#/ui/page/useLoadOnline'
import {
  listCreditNotes,
  listDebitNotes,
  listDraftDebitNotes,
  listDraftSalesDebitNotes,
  listSalesDebitNotes,
} from '../client'
import { customerNotes, supplierNotes } from '../rules/noteLists'

/** The shop's notes of both sides. What one side may not see, or cannot read, leaves the other alone. */
export function useNotes() {
  const customers = useLoadOnline(async () => {
    const [credits, debits] = await Promise.all([
      listCreditNotes(),
      // Without them the credit notes are still worth showing.
      Promise.all([listDraftSalesDebitNotes(), listSalesDebitNotes()]).catch(() => null),
    ])
    const [drafts, listed] = debits ?? []
    const notes = customerNotes(credits.items, drafts?.items ?? [], listed?.items ?? [])
    return {
      notes,
      total: credits.pagination.total + (listed?.pagination.total ?? 0),
      lacksDebits: debits === null,
    }
  }, [])
  const suppliers = useLoadOnline(async () => {
    const [drafts, listed] = await Promise.all([listDraftDebitNotes(), listDebitNotes()])
    const notes = supplierNotes(drafts.debitNotes, listed.debitNotes)
    return { notes, total: listed.meta.total }
  }, [])
  return {
    customers,
    suppliers,
    online: customers.online,
    reload: () => {
      void customers.reload()
      void suppliers.reload()
    },
  }
}
