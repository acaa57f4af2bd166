/*
 * Puts the settings that belong to the floor on one page: the waiting alert, the finished dishes
 * and the price rules. The floor is loaded once here and its parts are passed down, together with
 * one `refresh` that each card can call after saving. Without a connection the last known floor
 * stays visible under a note.
 */
import { tr } from '#/i18n/tr'
import { restAreas } from '#/store/database'
import { useConnection } from '#/store/useConnection'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { useFloor } from '../orders/useFloor'
import { FinishedToday } from './FinishedToday'
import { PriceRules } from './PriceRules'
import { WaitAlert } from './WaitAlert'

/**
 * Stands outside the component, so the query is the same function on each render.
 */
const areasThere = () => restAreas.query(notDeleted)

/** Table alerts, what is finished today, and prices by hour and area. */
export function FloorSettingsCard() {
  const { online } = useConnection()
  // The cards share this one floor, so a save in one of them also brings the others up to date.
  const { floor, refresh } = useFloor(online)
  // Empty until the query has answered. The price rules are drawn meanwhile and have to cope with
  // a rule whose area is not in the list yet.
  const areas = useQuery(areasThere, [], ['name']) ?? []
  return (
    <>
      <Section>{tr('Table alerts, finished dishes and prices')}</Section>
      {!online && (
        <Note whole>
          {tr('Changing these needs the internet. What was kept here still applies to new dishes.')}
        </Note>
      )}
      {floor === undefined && <LoadingRows rows={2} />}
      {floor === null && <Body>{tr('Not loaded yet. Connect once.')}</Body>}
      {floor && (
        <>
          <Card>
            <WaitAlert minutes={floor.settings.waitAlertMinutes} refresh={refresh} />
          </Card>
          <Card gap={6}>
            <FinishedToday floor={floor} refresh={refresh} />
          </Card>
          <Card gap={6}>
            <Body>
              {tr(
                'A rule changes the price a dish is added at: by the time of day, by the area of the table (AC or non-AC), or both. A bill that exists is never changed.',
              )}
            </Body>
            <PriceRules rules={floor.settings.priceRules ?? []} areas={areas} refresh={refresh} />
          </Card>
        </>
      )}
    </>
  )
}
