/*
 * Maps the sales routes to functions that draw their screens from the route's inputs and the
 * shell. `SalesInputs` ties each route name to the inputs that it may be opened with, and
 * `salesRoutes` has one entry under each of those names. Quotations, estimates and proformas share
 * one screen, so `estimatesOf` builds their three entries, which differ only in the kind. The
 * screens get no shell of their own: they leave through the callbacks passed here, which call
 * `shell.back` or `shell.open`.
 */
import type { AreaRoutes, DrawScreen, FirstValues } from '#/shell/areaRoutes'
import { ChallansScreen } from './challans/screens/ChallansScreen'
import type { EstimateKind } from './client'
import { CreditNotesScreen } from './credit/screens/CreditNotesScreen'
import type { EstimateJob } from './estimates/rules/estimateStart'
import { EstimatesScreen } from './estimates/screens/EstimatesScreen'
import { NotesScreen } from './notes/screens/NotesScreen'

export interface IssuedBill {
  serverId: string
  label: string
}

interface EstimateInputs {
  start?: FirstValues
  /** The job that it prices. */
  job?: EstimateJob
  openId?: string
  /**
   * Either `true` or left out: the type has no `false`, so a caller that does not want the edit
   * form omits it.
   */
  edit?: true
}

/**
 * A new sales route needs its key both here and in `salesRoutes`, with the inputs that its screen
 * takes as props.
 */
export interface SalesInputs {
  estimates: EstimateInputs
  estimateDocs: EstimateInputs
  proformas: EstimateInputs
  challans: { prefill?: FirstValues; openId?: string }
  creditNotes: { fromInvoice?: IssuedBill; returnStart?: FirstValues; openId?: string; edit?: true }
  notes: { initialTab?: 'credit' | 'debit' }
}

/**
 * Called once for each kind while `salesRoutes` is built; the function it returns then runs at
 * each drawing and still holds that kind. So `estimatesOf('PROFORMA')` draws the shared screen
 * with `kind` set to `PROFORMA`.
 */
const estimatesOf =
  (kind: EstimateKind): DrawScreen<EstimateInputs> =>
  ({ inputs, shell }) => {
    // `mayShow` decides whether the project and job callbacks exist at all: when the shell may not
    // show `projects`, `onOpenProject` is `undefined` rather than a function that leads nowhere.
    // The draft invoice is opened without this check.
    const { mayShow, open } = shell
    // `edit` is taken out because the screen knows it as `openEdit`; the rest go in under their
    // own names. `visit` still gets the whole `inputs` object, `edit` included.
    const { edit, ...given } = inputs
    return (
      <EstimatesScreen
        {...given}
        visit={inputs}
        kind={kind}
        openEdit={edit}
        onBack={shell.back}
        onOpenInvoice={(serverInvoiceId) => open({ name: 'draftInvoice', serverInvoiceId })}
        onOpenProject={
          mayShow({ name: 'projects' })
            ? (projectId) => open({ name: 'projects', projectId })
            : undefined
        }
        onOpenJob={
          mayShow({ name: 'jobOrders' }) ? (id) => open({ name: 'jobOrders', id }) : undefined
        }
      />
    )
  }

export const salesRoutes: AreaRoutes<SalesInputs> = {
  estimates: estimatesOf('QUOTATION'),
  estimateDocs: estimatesOf('ESTIMATE'),
  proformas: estimatesOf('PROFORMA'),
  challans: ({ inputs, shell }) => (
    <ChallansScreen
      {...inputs}
      visit={inputs}
      onBack={shell.back}
      onOpenInvoice={(serverInvoiceId) => shell.open({ name: 'draftInvoice', serverInvoiceId })}
    />
  ),
  // `edit` is renamed to `openEdit` here too, but in the parameter itself, so `inputs` no longer
  // holds it. An exchange does not stay on this screen: its data goes along as an input of
  // `newInvoice`.
  creditNotes: ({ inputs: { edit, ...inputs }, shell }) => (
    <CreditNotesScreen
      {...inputs}
      openEdit={edit}
      onBack={shell.back}
      onExchange={(exchange) => shell.open({ name: 'newInvoice', exchange })}
    />
  ),
  notes: ({ inputs, shell }) => <NotesScreen {...inputs} onBack={shell.back} />,
}
