import type { ReactNode } from 'react'

interface AdvanceOnBillProps {
  /** The bill's id on the server. */
  invoiceId: string
  /** As the server has it. */
  status: string
  onApplied: () => void
}

export const AdvanceOnBill: (props: AdvanceOnBillProps) => ReactNode = () => null
