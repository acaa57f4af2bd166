/*
 * Loads the sheets of the trucks that have open lorry receipts and draws a card for each, with its
 * totals, receipts, warnings and PDF buttons. The list decides between loading, failure and
 * content, and adds a note when no truck is there or some receipts have no vehicle number. Sums
 * and warnings arrive ready with the data; here they are just put into words. The PDF is asked for
 * by vehicle number.
 */
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { pdfName } from '#/sell/issued/files/pdfName'
import { PdfButtons } from '#/sell/issued/share/PdfButtons'
import { useServerPdf } from '#/sell/issued/share/useServerPdf'
import { Card } from '#/ui/doc/Card'
import { errText } from '#/ui/doc/errText'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, useTheme } from '#/ui/theme/theme'
import { listTruckSheets, type TruckSheet, truckSheetPdfSource } from '../client'
import { EWAY_LIMIT_PAISE } from '../rules/eway'

/** Without the sign, which stands in the sentence. */
const bare = (paise: number): string => formatPaise(paise).replace('₹', '')

/** What every truck on the road carries, for its driver and for the e-way bills. */
export function TruckSheets() {
  // The same loader serves the first load and the retry button of the error state.
  const { data, error, reload } = useLoad(listTruckSheets)
  // Without data there are two cases: no error yet means that the load is still running, otherwise
  // the error is shown with a retry. Data is tested first, so an error never hides a list that is
  // there.
  if (!data) {
    if (!error) return <LoadingRows rows={2} />
    return <ErrorState error={error} body={errText(error)} onRetry={() => void reload()} />
  }
  // The two notes are independent: with no trucks and three receipts lacking a vehicle number,
  // both appear, which explains why the list is empty.
  return (
    <>
      <Note>
        {tr(
          'The open LRs on each truck, added up, with the e-way bill each consignment has. The goods on one truck are judged together against ₹50,000. A list for the driver; the consolidated e-way bill itself is raised on the portal.',
        )}
      </Note>
      {data.trucks.length === 0 && (
        <Note>{tr('No truck has an open LR with a vehicle number.')}</Note>
      )}
      {data.trucks.map((truck) => (
        <Truck key={truck.vehicleNo} truck={truck} />
      ))}
      {data.noVehicle > 0 && (
        <Note>
          {trf('{0} open LR(s) have no vehicle number yet and are not on a truck.', data.noVehicle)}
        </Note>
      )}
    </>
  )
}

/**
 * A component of its own because each card needs its own PDF state, and hooks cannot be called
 * inside the map over the trucks.
 */
function Truck({ truck }: { truck: TruckSheet }) {
  const t = useTheme()
  // Belongs to this card, so making one truck's PDF does not show as busy on the others.
  const pdf = useServerPdf()
  // The list of receipts to check against a state rule may be left out of the data; the empty
  // default lets its length be read and hides that line.
  const { vehicleNo, stateRuleCheck = [] } = truck
  // Amounts go through bare because the sentences have their own rupee sign: ₹5,001.25 becomes
  // 5,001.25. The limit also loses a closing .00, so that it reads as a round sum.
  return (
    <Card gap={5}>
      <Text style={[styles.name, { color: t.textPrimary }]}>{vehicleNo}</Text>
      <Words>
        {dotted([
          trf(
            '{0} LR(s) · {1} packages · {2} kg · goods ₹{3}',
            truck.count,
            truck.packages,
            truck.weightKg,
            bare(truck.valuePaise),
          ),
          truck.valueUnknown > 0 && trf('{0} with no value typed', truck.valueUnknown),
        ])}
      </Words>
      <Words>
        {dotted(
          truck.lrs.map(({ number, ewayBillNo }) =>
            ewayBillNo ? `${number} (${ewayBillNo})` : number,
          ),
        )}
      </Words>
      {stateRuleCheck.length > 0 && (
        <Words tone="warning">
          {trf(
            'Inside one state, not counted in the total above: {0}. Check the state rule.',
            stateRuleCheck.join(', '),
          )}
        </Words>
      )}
      {truck.warning && (
        <Words tone="danger">
          {trf(
            'The goods on this truck are worth more than ₹{0} together. No e-way bill number yet on: {1}.',
            bare(EWAY_LIMIT_PAISE).replace(/\.00$/, ''),
            truck.withoutEway.join(', '),
          )}
        </Words>
      )}
      <PdfButtons
        pdf={pdf}
        source={() => truckSheetPdfSource(vehicleNo)}
        name={pdfName(`truck-sheet-${vehicleNo}`)}
      />
    </Card>
  )
}

const styles = StyleSheet.create({
  name: { fontFamily: fonts.semibold, fontSize: 15 },
})
