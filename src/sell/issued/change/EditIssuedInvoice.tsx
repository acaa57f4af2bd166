import type { ReactNode } from 'react'

interface EditIssuedInvoiceProps {
  serverInvoiceId: string
  onBack: () => void
  onDone: () => void
}

export const EditIssuedInvoice: (props: EditIssuedInvoiceProps) => ReactNode = () => null
