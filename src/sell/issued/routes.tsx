/*
 * Ties the list, the detail and the preview of bills to the shell that moves between them. The
 * screens get plain callbacks and never name a route themselves; each callback turns what the
 * screen hands over into a route for shell.open, and going back is left to shell.back. The detail
 * screen leads to many other areas, so some of its callbacks exist only where the shell may show
 * the target.
 */
import { type AreaRoutes, type FirstValues, type NoInputs, recordOf } from '#/shell/areaRoutes'
import type { Route } from '#/shell/areas'
import { InvoiceDetailScreen } from './screens/InvoiceDetailScreen'
import { InvoiceListScreen } from './screens/InvoiceListScreen'
import { InvoicePreviewScreen } from './screens/InvoicePreviewScreen'

/**
 * The keys are the route names under which issuedRoutes gives its screens, so a renamed key must
 * change there and in each shell.open that uses it.
 */
export interface IssuedInputs {
  invoices: NoInputs
  invoice: {
    id: string
    /** How many bills more lie behind it, each under the other. */
    behind?: number
  }
  invoicePreview: { id: string }
}

/**
 * Writing anew, editing and duplicating all open newInvoice. They differ only in what goes along:
 * nothing, an editId, or a cart.
 */
export const issuedRoutes: AreaRoutes<IssuedInputs> = {
  invoices: ({ shell }) => (
    <InvoiceListScreen
      onOpen={(id) => shell.open({ name: 'invoice', id })}
      onNew={() => shell.open({ name: 'newInvoice' })}
      onEdit={(editId) => shell.open({ name: 'newInvoice', editId })}
      onPreview={(id) => shell.open({ name: 'invoicePreview', id })}
      bottomPad={shell.bottomPad}
    />
  ),
  invoice: recordOf('invoices', ({ inputs: { id, behind }, shell }) => {
    /** What leads to a screen that this application has not is left out. */
    const way = <Given,>(name: Route['name'], route: (given: Given) => Route) =>
      shell.mayShow({ name } as Route) ? (given: Given) => shell.open(route(given)) : undefined
    // Callbacks made with way are undefined where their screen may not be shown, so the detail
    // screen must accept them missing. The others are passed in every case; onReturn is one of
    // them, and isReturnElsewhere tells the screen when credit notes cannot be shown here.
    return (
      <InvoiceDetailScreen
        invoiceId={id}
        billsBehind={behind}
        onBack={shell.back}
        onEdit={() => shell.open({ name: 'newInvoice', editId: id })}
        onPreview={() => shell.open({ name: 'invoicePreview', id })}
        onDuplicate={(cart) => shell.open({ name: 'newInvoice', cart })}
        onReceivePayment={way('recordPayment', (prefill: FirstValues) => ({
          name: 'recordPayment',
          direction: 'in',
          prefill,
        }))}
        // A counter has no returns; whoever looks for them there is told where they are.
        onReturn={(fromInvoice) => shell.open({ name: 'creditNotes', fromInvoice })}
        isReturnElsewhere={!shell.mayShow({ name: 'creditNotes' })}
        onChallan={way('challans', (prefill: FirstValues) => ({ name: 'challans', prefill }))}
        onChargeMore={way('chargeMore', (serverInvoiceId: string) => ({
          name: 'chargeMore',
          serverInvoiceId,
        }))}
        onEInvoice={way('einvoice', (invoiceId: string) => ({ name: 'einvoice', invoiceId }))}
        onOpenDraft={way('draftInvoice', (serverInvoiceId: string) => ({
          name: 'draftInvoice',
          serverInvoiceId,
        }))}
        onOpenLorry={way('lorryReceipts', (lorryId: string) => ({
          name: 'lorryReceipts',
          id: lorryId,
        }))}
        onExchange={way('exchange', (serverInvoiceId: string) => ({
          name: 'exchange',
          serverInvoiceId,
        }))}
      />
    )
  }),
  invoicePreview: ({ inputs, shell }) => (
    <InvoicePreviewScreen invoiceId={inputs.id} onBack={shell.back} />
  ),
}
