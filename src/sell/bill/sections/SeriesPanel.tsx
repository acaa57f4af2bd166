/*
 * Draws a card with the numbering series and, where bill.sections has them, the price list and the
 * export details. The parts share no state of their own: each reads draft.options and sends its
 * answer through change as a few option values. In the export part supplyType is the main switch:
 * while it is undefined the other fields are hidden, and unticking clears them together with it.
 */
import { DEFAULT_SERIES } from '#/billing/billOptions'
import { exportProblem } from '#/billing/headerProblem'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { usePriceLists } from '#/documents/parts/usePriceLists'
import { useSeriesNames } from '../hooks/useSeriesNames'
import { Words } from '#/ui/Words'
import { Boxes } from './Boxes'
import type { SectionProps } from './SectionProps'
import { TextChips } from './TextChips'
import { Tick } from './Tick'

/** The numbering series, the price list, and exports. */
export function SeriesPanel(section: SectionProps) {
  const { draft, shop, bill, change } = section
  const { options } = draft
  const names = useSeriesNames(options.series)
  return (
    <Card gap={10}>
      <Section>{tr('NUMBERING SERIES')}</Section>
      <TextChips
        options={names.map((name) => [name, name])}
        value={options.series || DEFAULT_SERIES}
        onChange={(series) => change({ do: 'options', values: { series } })}
      />
      {!shop.online && (
        <Words tone="quiet">
          {tr('Your other series and price lists show when you are online.')}
        </Words>
      )}
      {bill.sections.priceList && <PriceLists {...section} />}
      {bill.sections.exportInfo && <ExportInfo {...section} />}
    </Card>
  )
}

/**
 * A chip needs a value, so "no price list" is shown as '' under 'Catalogue prices', and pressing
 * that chip turns '' back into undefined. As long as usePriceLists has no answer, the list counts
 * as empty and that chip stands alone.
 */
function PriceLists({ draft, change }: SectionProps) {
  const { priceListId } = draft.options
  // A list that was switched off since stays with the bill that has it.
  const lists = (usePriceLists() ?? []).filter(({ id, isActive }) => isActive || id === priceListId)
  return (
    <>
      <Section>{tr('PRICE LIST')}</Section>
      <TextChips
        options={[
          ['', tr('Catalogue prices')],
          ...lists.map(({ id, name }) => [id, name] as const),
        ]}
        value={priceListId ?? ''}
        onChange={(id) => change({ do: 'options', values: { priceListId: id || undefined } })}
      />
      {priceListId && (
        <Words tone="quiet">
          {tr(
            'List prices come from the server. A price you type on a line still wins. Offline, the bill uses catalogue prices.',
          )}
        </Words>
      )}
    </>
  )
}

/**
 * Every export field is named here with undefined, so unticking removes the details along with
 * supplyType. A field added to ExportInfo belongs in this list too, or it would stay on the bill
 * while its box is hidden.
 */
const NO_EXPORT = {
  supplyType: undefined,
  exportType: undefined,
  destinationCountryCode: undefined,
  shippingBillNumber: undefined,
  shippingBillDate: undefined,
  portCode: undefined,
}

/**
 * Ticking sets supplyType to 'EXPORT' and nothing else, so the way of paying IGST still has to be
 * chosen. Changing between EXPORT and SEZ replaces supplyType alone and keeps what was typed in
 * the boxes. The country and port codes are put in capitals here as well, because autoCapitalize
 * only steers the on-screen keyboard: 'ae' is stored as 'AE'.
 */
function ExportInfo({ draft, change }: SectionProps) {
  const { options } = draft
  // Each call carries only the fields that change; the other options are left out of it.
  const set = (values: Partial<typeof options>) => change({ do: 'options', values })
  // Worked out from the options on each render, so the message follows the typing. It is shown
  // only inside the ticked part and does not hold back any input.
  const problem = exportProblem(options)
  return (
    <>
      <Tick
        label={tr('This is an export or SEZ supply')}
        value={options.supplyType !== undefined}
        onChange={(isOn) => set(isOn ? { supplyType: 'EXPORT' } : NO_EXPORT)}
      />
      {options.supplyType && (
        <>
          <TextChips
            options={[
              ['EXPORT', tr('Export')],
              ['SEZ', tr('SEZ')],
            ]}
            value={options.supplyType}
            onChange={(supplyType) => set({ supplyType })}
          />
          <TextChips
            options={[
              ['WITH_IGST', tr('With payment of IGST')],
              ['WITHOUT_IGST_LUT', tr('Under LUT / bond')],
            ]}
            value={options.exportType}
            onChange={(exportType) => set({ exportType })}
          />
          <Boxes>
            <Input
              placeholder={tr('Country of destination (2 letters, e.g. AE) *')}
              autoCapitalize="characters"
              maxLength={2}
              value={options.destinationCountryCode ?? ''}
              onChangeText={(text) => set({ destinationCountryCode: text.toUpperCase() })}
            />
            <Input
              placeholder={tr('Shipping bill number (optional)')}
              value={options.shippingBillNumber ?? ''}
              onChangeText={(shippingBillNumber) => set({ shippingBillNumber })}
            />
            <Input
              isDay
              placeholder={tr('Shipping bill date, YYYY-MM-DD (optional)')}
              value={options.shippingBillDate ?? ''}
              onChangeText={(shippingBillDate) => set({ shippingBillDate })}
            />
            <Input
              placeholder={tr('Port code, 6 characters (optional)')}
              autoCapitalize="characters"
              maxLength={6}
              value={options.portCode ?? ''}
              onChangeText={(text) => set({ portCode: text.toUpperCase() })}
            />
          </Boxes>
          <Words tone="quiet">
            {tr(
              'The shipping bill can be added later — customs issues it after the invoice. Under LUT no IGST is charged; the GST engine applies that when the bill is priced.',
            )}
          </Words>
          {problem !== null && <Words tone="danger">{tr(problem)}</Words>}
        </>
      )}
    </>
  )
}
