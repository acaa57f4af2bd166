import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { indiaDay } from '../../../billing/indiaDay'
import { matchesService, type ServiceItem, serviceRateOn } from '../../../billing/serviceItem'
import { formatPaise } from '../../../billing/units'
import { tr, trf } from '../../../i18n/tr'
import { matchesName } from '../../../store/catalogue'
import { eq, sortBy } from '../../../store/clauses'
import { products } from '../../../store/database'
import type { Product } from '../../../store/records/Product'
import { useQuery } from '../../../store/useQuery'
import { SearchList } from '../../../ui/doc/SearchList'
import { Sheet } from '../../../ui/surfaces/Sheet'
import { fonts, useTheme } from '../../../ui/theme/theme'

interface ProductPickerProps {
  visible: boolean
  onClose: () => void
  /** Closing the sheet is the caller's business. */
  onPick: (item: Product) => void
  /** Leaves out what the shop does not sell. */
  forSale?: boolean | undefined
  /** Null when this phone has never read them. */
  services?: readonly ServiceItem[] | null | undefined
  onPickService?: ((service: ServiceItem) => void) | undefined
}

/** The sheet in which the item of a new line is chosen, or a service where those are offered. */
export function ProductPicker({ visible, onClose, ...choices }: ProductPickerProps) {
  const [search, setSearch] = useState('')
  return (
    <Sheet visible={visible} title={tr('Add item')} onClose={onClose}>
      <Choices {...choices} search={search} onSearch={setSearch} />
    </Sheet>
  )
}

interface ChoicesProps extends Omit<ProductPickerProps, 'visible' | 'onClose'> {
  search: string
  onSearch: (text: string) => void
}

interface Choice {
  id: string
  name: string
  detail: string
  pricePaise: number | null
  unit: string | null
  pick: () => void
}

const liveItems = () => products.query(eq('deleted_at', null), sortBy('name'))

function Choices({
  search,
  onSearch,
  onPick,
  forSale = true,
  services,
  onPickService,
}: ChoicesProps) {
  const t = useTheme()
  const items = useQuery(liveItems, [], ['name', 'selling_price_paise', 'gst_rate_bps'])
  const fitting = items
    ?.filter((item) => !(forSale && item.notForSale))
    .filter((item) => matchesName(search, item.name, item.searchNames))
    .map((item): Choice => ({
      id: item.id,
      name: item.name,
      detail: itemDetail(item),
      pricePaise: item.sellingPricePaise,
      unit: item.unit,
      pick: () => onPick(item),
    }))
  const offered = onPickService ? (services ?? []) : []
  const fittingServices = offered
    .filter((service) => matchesService(search, service))
    .map((service): Choice => ({
      id: service.id,
      name: service.name,
      detail: serviceDetail(service),
      pricePaise: service.sellingPricePaise,
      unit: service.unit,
      pick: () => onPickService?.(service),
    }))

  const pickCode = () => {
    const code = search.trim()
    const item = items?.find(
      ({ barcode, sku }) => code !== '' && (barcode === code || sku === code),
    )
    if (!item) return
    onSearch('')
    onPick(item)
  }
  return (
    <>
      <SearchList
        placeholder={tr('Search items…')}
        search={search}
        onSearch={onSearch}
        onSubmit={pickCode}
        items={fitting && [...fitting, ...fittingServices]}
        nothing={tr('No items yet — add your first one.')}
        renderRow={({ name, detail, pricePaise, unit, pick }) => (
          <Pressable
            role="button"
            onPress={pick}
            style={[styles.row, { borderBottomColor: t.divider }]}
          >
            <View style={styles.words}>
              <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
              <Text style={[styles.detail, { color: t.textTertiary }]}>{detail}</Text>
            </View>
            <Text style={[styles.price, { color: t.textPrimary }]}>
              {pricePaise === null ? tr('No price') : formatPaise(pricePaise)}
              {pricePaise !== null && unit ? <Text style={styles.detail}>{`/${unit}`}</Text> : null}
            </Text>
          </Pressable>
        )}
      />
      {onPickService && services === null && (
        <Text style={[styles.note, { color: t.textTertiary }]}>
          {tr('Connect once to read your services.')}
        </Text>
      )}
    </>
  )
}

function itemDetail({ hsnCode, gstRateBps, saltComposition }: Product): string {
  const tax =
    gstRateBps === null
      ? trf('HSN {0} · No GST rate', hsnCode)
      : trf('HSN {0} · GST {1}%', hsnCode, gstRateBps / 100)
  return saltComposition ? `${tax} · ${saltComposition}` : tax
}

function serviceDetail(service: ServiceItem): string {
  const { rateBps, exempt } = serviceRateOn(service, indiaDay())
  const code = service.sacCode ? trf('SAC {0}', service.sacCode) : tr('No SAC')
  const rate = rateBps === null ? tr('No GST rate') : trf('GST {0}%', rateBps / 100)
  return `${code} · ${exempt ? tr('Exempt') : rate}`
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 54,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 13 },
  detail: { fontFamily: fonts.medium, fontSize: 11 },
  price: { fontFamily: fonts.bold, fontSize: 13 },
  note: { fontFamily: fonts.medium, fontSize: 12.5, paddingTop: 12 },
})
