/*
 * Lists the layout and colour in which the shop's documents print, over a button that opens the
 * templates. The state of `catalogue` decides what stands in the card: a loading line, an offline
 * line, or one row for each document. The words of a row come from two lookups, and each falls
 * back to a general name when it finds nothing.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import {
  defaultColourFor,
  defaultFor,
  type TemplateCatalogue,
} from '#/sell/issued/delivery/rules/billLook'
import {
  BILL_COLOURS,
  DOC_KEY,
  DOCUMENT_TYPES,
  TEMPLATES,
} from '#/sell/issued/delivery/rules/documentTables'
import { useTradeView } from '#/trade/useTradeView'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'

interface LookCardProps {
  /** Undefined while it loads, null where it could not be read. */
  catalogue: TemplateCatalogue | null | undefined
  online: boolean
  onBrowse: () => void
}

/**
 * The app's own table is asked before the catalogue, so its label wins where both know the id. An
 * id that neither knows reads 'Classic'.
 */
function layoutWords(catalogue: TemplateCatalogue, documentType: string): string {
  const id = defaultFor(catalogue, documentType)
  const known = TEMPLATES.find(({ value }) => value === id)?.label
  return tr(known ?? catalogue.templates.find((one) => one.id === id)?.label ?? 'Classic')
}

function colourWords(colour: string | null): string {
  if (colour?.startsWith('THEME:')) return tr('Match my app theme')
  // A full six-digit code such as '#1A2B3C' shows as it is; '#abc' fails the test and goes on to
  // the table, then to 'Template colours'.
  if (colour && /^#[\dA-F]{6}$/i.test(colour)) return colour
  return tr(BILL_COLOURS.find(({ value }) => value === colour)?.label ?? 'Template colours')
}

/** The layout and colour in which each document prints. */
export function LookCard({ catalogue, online, onBrowse }: LookCardProps) {
  const { docs } = useTradeView().profile
  const shown = DOCUMENT_TYPES.filter(({ value }) => {
    // Invoice types are listed whatever the trade; another type needs its kind among the profile's
    // `docs`.
    const kind = DOC_KEY[value]
    return kind === 'invoice' || docs.some((doc) => doc === kind)
  })
  return (
    <Card>
      <Body strong>{tr('Templates and bill colour')}</Body>
      {catalogue === undefined && <Body dim>{tr('Loading your layouts…')}</Body>}
      {catalogue === null && <Body dim>{tr('Your layouts show here once you are online.')}</Body>}
      {catalogue &&
        shown.map(({ value, label }) => (
          <View key={value} style={styles.line}>
            <Body>{tr(label)}</Body>
            <Body style={styles.look}>
              {`${layoutWords(catalogue, value)} · ${colourWords(defaultColourFor(catalogue, value))}`}
            </Body>
          </View>
        ))}
      <Btn
        ghost
        guide="printSettings.template"
        label={tr('Browse all 17 templates')}
        disabled={!online}
        onPress={onBrowse}
      />
    </Card>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 12, marginTop: 8 },
  look: { flex: 1, textAlign: 'right' },
})
