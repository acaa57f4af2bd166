import type { ReactNode } from 'react'

interface InstalmentsOnBillProps {
  /** The bill's id on the server. */
  invoiceId: string
  /** As the server has it. */
  status: string
  customerName: string
  phone: string | null | undefined
  number: string | null | undefined
}

export const InstalmentsOnBill: (props: InstalmentsOnBillProps) => ReactNode = () => null
