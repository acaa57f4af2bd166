import { notBuilt, type AreaRoutes, type FirstValues, type NoInputs } from '../../shell/areaRoutes'
import { CreditNotesScreen } from './credit/screens/CreditNotesScreen'

export interface IssuedBill {
  serverId: string
  label: string
}

export interface SalesInputs {
  estimates: { start?: FirstValues; openId?: string; edit?: true }
  estimateDocs: NoInputs
  proformas: NoInputs
  challans: { prefill?: FirstValues }
  creditNotes: { fromInvoice?: IssuedBill; returnStart?: FirstValues; openId?: string; edit?: true }
  notes: { initialTab?: 'credit' | 'debit' }
}

export const salesRoutes: AreaRoutes<SalesInputs> = {
  estimates: notBuilt,
  estimateDocs: notBuilt,
  proformas: notBuilt,
  challans: notBuilt,
  creditNotes: ({ inputs: { edit, ...inputs }, shell }) => (
    <CreditNotesScreen
      {...inputs}
      openEdit={edit}
      onBack={shell.back}
      onExchange={(exchange) => shell.open({ name: 'newInvoice', exchange })}
    />
  ),
  notes: notBuilt,
}
