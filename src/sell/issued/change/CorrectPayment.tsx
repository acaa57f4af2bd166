import type { ReactNode } from 'react'

interface CorrectPaymentProps {
  /** The sheet is open while there is one. */
  serverPaymentId: string | null
  onClose: () => void
}

export const CorrectPayment: (props: CorrectPaymentProps) => ReactNode = () => null
