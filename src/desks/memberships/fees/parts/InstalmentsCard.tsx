import type { FC } from 'react'
import type { CardProps } from '../../parts/deskProps'
import type { BillRef } from '../../rules/enrolment'

interface InstalmentsCardProps extends CardProps {
  openBill: (bill: BillRef) => void
}

export const InstalmentsCard: FC<InstalmentsCardProps> = () => null
