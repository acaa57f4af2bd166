/*
 * Lets the user put one of the shop's saved services on a bill, or create a suggested one and put
 * that on. Picking a saved service calls `onPick` straight away. A suggested one is first created
 * on the server by `add`, then looked up in the refreshed list, and reaches `onPick` in the same
 * form as the saved ones. Closing the sheet is left to the caller in both cases.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { cleanService, type ServiceItem } from '#/billing/serviceItem'
import { refreshServices } from '#/billing/services'
import { tr, trf } from '#/i18n/tr'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { useMaySave } from '#/settings/team/useMaySave'
import { Btn } from '#/ui/page/Btn'
import { problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { useBooking } from '#/ui/page/useBooking'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { Words } from '#/ui/Words'
import {
  alterationChoices,
  type GarmentService,
  garmentServiceBody,
} from '#/sell/bill/rules/garmentServices'
import { createServiceItem } from './client'

interface AlterationSheetProps {
  /** Null when this phone has never read them. */
  services: readonly ServiceItem[] | null
  /**
   * Matters for the suggestions alone, which must be created on the server; saved services can be
   * picked without a connection.
   */
  online: boolean
  onPick: (service: ServiceItem) => void
  onClose: () => void
}

/** The sheet in which a cloth shop puts stitching or an alteration on a bill. */
export function AlterationSheet({ services, online, onPick, onClose }: AlterationSheetProps) {
  // The rate of an offer is in hundredths of a percent: 500 is shown as 5%.
  const { saved, offer } = alterationChoices(services)
  const mayAdd = useMaySave('POST /service-items')
  // True when the service was created but could not be turned into one that a bill can use.
  const [isUnread, setUnread] = useState(false)
  // `adding` is the SAC of the suggestion being created, or null. It marks that button as busy and
  // disables the others, so two suggestions cannot be added at once.
  const {
    running: adding,
    problem,
    book,
  } = useBooking({ form: 'alteration service', why: (error) => problemText(error) })
  // The unread case has its own words because the service exists by then: the user is sent to look
  // for it, not to add it again.
  const failure = isUnread
    ? tr('Could not read the new service. Open Services to see it.')
    : problem

  const add = async (wanted: GarmentService) => {
    setUnread(false)
    const created = await book((keyed) => createServiceItem(garmentServiceBody(wanted), keyed), {
      step: wanted.sac,
    })
    // Nothing was created, and `problem` says why.
    if (!created) return
    // As bills use it.
    const all = await refreshServices()
    // The refreshed list comes first. If it could not be read or lacks the new id, the server's
    // answer is cleaned here instead, so a failed refresh alone does not lose the pick.
    const service = all?.find(({ id }) => id === created.id) ?? cleanService(created)
    if (service) onPick(service)
    else setUnread(true)
  }
  return (
    <Sheet visible title={tr('+ Alteration')} onClose={onClose}>
      <SheetScroll>
        {saved.length > 0 && (
          <View style={styles.group}>
            <Words tone="quiet">{tr('Your services')}</Words>
            {saved.map((service) => (
              <Btn
                key={service.id}
                ghost
                label={
                  service.sacCode
                    ? `${service.name} · ${trf('SAC {0}', service.sacCode)}`
                    : service.name
                }
                onPress={() => onPick(service)}
              />
            ))}
          </View>
        )}
        {saved.length === 0 && <CannotSave form="POST /service-items" />}
        {mayAdd && offer.length > 0 && (
          <View style={styles.group}>
            <Words tone="quiet">{tr('Add one of these (suggested)')}</Words>
            {offer.map((wanted) => (
              <Btn
                key={wanted.sac}
                ghost
                busy={adding === wanted.sac}
                disabled={!online || adding !== null}
                label={`${tr(wanted.name)} · ${trf('SAC {0}', wanted.sac)} · ${wanted.rateBps / 100}%`}
                onPress={() => void add(wanted)}
              />
            ))}
            <View style={styles.advice}>
              <Words>
                {tr(
                  'The SAC and the rate are only suggestions - your CA should confirm them. It is saved as a service of your shop and the question goes to your CA.',
                )}
              </Words>
            </View>
            {!online && (
              <Note tone="warning">
                {tr('Connect once to add an alteration service. Your bill stays as it is.')}
              </Note>
            )}
          </View>
        )}
        {failure !== '' && <Note tone="warning">{failure}</Note>}
      </SheetScroll>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  group: { marginBottom: 22 },
  advice: { marginVertical: 10 },
})
