export interface TableRateCardProps {
  online: boolean
}

/** Whether drinks on a table's bill take the rate of the meal. */
export const TableRateCard = (_props: TableRateCardProps) => null
