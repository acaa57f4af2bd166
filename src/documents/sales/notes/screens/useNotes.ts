import { allPages } from '#/net/allPages'
import { useLonger } from '#/ui/page/useLonger'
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
  const customers = useLonger(async (pages) => {
    const [credits, debits] = await Promise.all([
      allPages(listCreditNotes, pages),
      // Without them the credit notes are still worth showing.
      Promise.all([
        listDraftSalesDebitNotes(),
        allPages((page) => listSalesDebitNotes(undefined, page), pages),
      ]).catch(() => null),
    ])
    const [drafts, listed] = debits ?? []
    const notes = customerNotes(credits.items, drafts?.items ?? [], listed?.items ?? [])
    return {
      notes,
      total: credits.pagination.total + (listed?.pagination.total ?? 0),
      lacksDebits: debits === null,
    }
  })
  const suppliers = useLonger(async (pages) => {
    const [drafts, listed] = await Promise.all([
      listDraftDebitNotes(),
      allPages(listDebitNotes, pages),
    ])
    const notes = supplierNotes(drafts.debitNotes, listed.items)
    return { notes, total: listed.pagination.total }
  })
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
