import type { ReactNode } from 'react'

interface InvoiceReadyProps {
  /** Those of the bill's options. */
  tradeFields: Readonly<Record<string, unknown>> | null | undefined
  itemNames: readonly string[]
  number: string
  /** Unknown while the payments are being read. */
  owedPaise: number | undefined
  customerName: string
  phone: string | null | undefined
}

export const InvoiceReady: (props: InvoiceReadyProps) => ReactNode = () => null
