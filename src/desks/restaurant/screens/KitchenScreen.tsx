/*
 * Shows the kitchen's tickets as a board that can be narrowed to one station, and marks dishes or
 * whole tickets ready. The station, the switch for old tickets and the sound setting live here and
 * feed useTickets, which returns the tickets to draw along with the current time. That one time
 * goes to useSilence and to every card, so they agree. A finished dish or ticket is written to the
 * store first, and a sync starts only after the write has succeeded.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { restStations } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { useConnection } from '#/store/useConnection'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { fonts, useTheme } from '#/ui/theme/theme'
import { markDishReady } from '../orders/dishes'
import { kitchenSoundOn, newTicketAlert, setKitchenSound } from '../orders/kitchenSound'
import { markKotReady } from '../orders/tickets'
import { useOrderExtras } from '../orders/useOrderExtras'
import { useTableNames } from '../orders/useTableNames'
import { TicketCard } from './TicketCard'
import { useRoom } from './useRoom'
import { useSilence } from './useSilence'
import { ALL_STATIONS, useTickets } from './useTickets'

/**
 * Kept outside the component, so that useQuery is given the same function on every render.
 */
const stationsThere = () => restStations.query(notDeleted)

/**
 * Sound counts as on until the stored setting has been read, which happens once, when the screen
 * opens.
 */
function useSound(): [isOn: boolean, flip: () => void] {
  const [isOn, setOn] = useState(true)
  useEffect(() => {
    void kitchenSoundOn().then(setOn)
  }, [])
  // The switch changes at once, without waiting for the setting to be stored. Within this call
  // isOn is still the old value, so !isOn means that sound has just been turned on, and the alert
  // is then given as a sample.
  const flip = () => {
    setOn(!isOn)
    void setKitchenSound(!isOn)
    if (!isOn) newTicketAlert(tr('New kitchen ticket'))
  }
  return [isOn, flip]
}

/** A failed write leaves the dish as the board shows it. */
const mark = (work: Promise<void>): void => void work.then(syncNow, () => undefined)

/** What the kitchen has to cook, oldest first. */
export function KitchenScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const stations = useQuery(stationsThere, [], ['name'])
  const tableName = useTableNames()
  const isWide = useRoom()
  // ALL_STATIONS shares the strip with the station ids, as the key of its first entry.
  const [station, setStation] = useState(ALL_STATIONS)
  const [showOld, setShowOld] = useState(false)
  const [hasSound, flipSound] = useSound()
  // Without tickets the board is still loading and shows placeholder rows; an empty list means
  // that nothing is waiting.
  const { now, all, tickets, oldCount } = useTickets(station, showOld, hasSound)
  const silence = useSilence(now, hasSound)
  // Looked up for all, while the board draws tickets. The result may not be there yet, and a
  // ticket may have no order, so the flag is read with optional steps.
  const extras = useOrderExtras(all)
  const t = useTheme()
  return (
    <Page
      isBoard
      title={tr('Kitchen')}
      sub={tr('Open tickets, oldest first')}
      onBack={onBack}
      online={online}
    >
      {stations && stations.length > 0 && (
        <ChipStrip
          label={tr('Kitchen station')}
          items={[
            { key: ALL_STATIONS, label: tr('All') },
            ...stations.map(({ id, name }) => ({ key: id, label: name })),
          ]}
          value={station}
          onChange={setStation}
        />
      )}
      <View style={styles.switches}>
        <Chips>
          <Chip
            label={hasSound ? tr('Sound on') : tr('Sound off')}
            active={hasSound}
            onPress={flipSound}
          />
          {oldCount > 0 && (
            <Chip
              label={showOld ? tr('Hide old tickets') : trf('Show old tickets ({0})', oldCount)}
              active={showOld}
              onPress={() => setShowOld(!showOld)}
            />
          )}
        </Chips>
      </View>
      {silence && (
        <Text role="alert" style={[styles.silence, { color: t.danger }]}>
          {silence}
        </Text>
      )}
      {!tickets && <LoadingRows rows={3} />}
      {tickets?.length === 0 && (
        <Note>{tr('Nothing waiting. New tickets appear here as they are sent.')}</Note>
      )}
      <View style={styles.board}>
        {tickets?.map((ticket) => (
          <View key={ticket.kot.id} style={isWide ? styles.half : styles.whole}>
            <TicketCard
              ticket={ticket}
              flag={ticket.order ? extras?.[ticket.order.id]?.flag : undefined}
              now={now}
              tableName={tableName}
              onDishReady={(dish) => mark(markDishReady(dish))}
              onReady={() => mark(markKotReady(ticket.kot))}
            />
          </View>
        ))}
      </View>
    </Page>
  )
}

/**
 * Two halves take 97.6 per cent of a row, and space-between leaves the other 2.4 as the gap
 * between the cards.
 */
const styles = StyleSheet.create({
  silence: { fontFamily: fonts.bold, fontSize: 24, lineHeight: 32, marginBottom: 14 },
  switches: { marginBottom: 14 },
  board: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  half: { width: '48.8%' },
  whole: { width: '100%' },
})
