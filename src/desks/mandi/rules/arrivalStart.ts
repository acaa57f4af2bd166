/** What is known of an arrival before its form opens. */
export interface ArrivalStart {
  farmer: { id: string; name: string } | null
  produce: { id: string; name: string; unit: string } | null
  bags: string
  net: string
}
