/*
 * Lists the kitchen stations by name, each on a card with its printer choice. The stations come
 * from the local database, while the chosen printers come from a separate hook.
 */
import { tr } from '#/i18n/tr'
import { sortBy } from '#/store/clauses'
import { restStations } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { StationPrinter } from './StationPrinter'
import { useStationPrinters } from './useStationPrinters'

const stationsThere = () => restStations.query(notDeleted, sortBy('name'))

/** For a till: where its kitchen tickets come out. A shop without a kitchen sees nothing of it. */
export function StationPrinters() {
  const stations = useQuery(stationsThere, [], ['name']) ?? []
  // Read once here and handed to every card, so they share one state. It stands before the early
  // return because hooks must run in the same order on each render.
  const printers = useStationPrinters()
  if (stations.length === 0) return null
  return (
    <>
      <Section>{tr('Kitchen stations')}</Section>
      {stations.map(({ id, name }) => (
        <Card key={id}>
          <Body strong>{name}</Body>
          <StationPrinter stationId={id} printers={printers} />
        </Card>
      ))}
    </>
  )
}
