import type { ReactNode } from 'react'

interface CollectOnlineProps {
  serverInvoiceId: string
  owedPaise: number
  customerPhone?: string | null | undefined
  customerEmail?: string | null | undefined
}

export const CollectOnline: (props: CollectOnlineProps) => ReactNode = () => null
