/*
 * Offers recent bills from the local store as chips, so that an old item can be tied to the sale
 * it came with. Two live queries give the bills and the customers, and the name of the buyer is
 * looked up for each chip. The choice is held by the caller as the server's id of the bill.
 */
import { View } from 'react-native'
import { eq, sortBy, take } from '#/store/clauses'
import { customers, invoices } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'

/**
 * More bills are read than are shown, because some drop out afterwards. If 10 of the 30 have no
 * server id or number, 20 remain and the first 12 become chips.
 */
const LATEST = 30
const MOST = 12

const latestBills = () =>
  invoices.query(eq('deleted_at', null), sortBy('invoice_date', 'falling'), take(LATEST))
const everybody = () => customers.query(eq('deleted_at', null))

interface BillChipsProps {
  /** The server's id of the bill. */
  value: string | null
  onChange: (id: string | null) => void
}

/** The bill that an old item came with: one of the last, since both change hands at once. */
export function BillChips({ value, onChange }: BillChipsProps) {
  const bills = useQuery(latestBills, [], ['server_id', 'invoice_number', 'deleted_at'])
  const people = useQuery(everybody, [], ['name'])
  // A bill that has no server id yet cannot be chosen, since that id is the value handed to
  // onChange. While the query has no result the list is empty, and nothing is drawn.
  const offered = (bills ?? []).filter((bill) => bill.serverId && bill.invoiceNumber).slice(0, MOST)
  if (offered.length === 0) return null
  return (
    <View style={{ marginBottom: 10 }}>
      <Chips>
        {offered.map(({ id, serverId, invoiceNumber, customerId }) => {
          // A bill whose customer is not found shows its number alone. Pressing the active chip
          // passes null, which clears the choice.
          const buyer = people?.find((one) => one.id === customerId)
          return (
            <Chip
              key={id}
              label={[invoiceNumber, buyer?.name].filter(Boolean).join(' · ')}
              active={serverId === value}
              onPress={() => onChange(serverId === value ? null : serverId)}
            />
          )
        })}
      </Chips>
    </View>
  )
}
