/*
 * Lays out a spoken draft for checking: the customer first, then a card for each item. What was
 * matched in the catalog is shown in preference to the spoken words, and an item without a match
 * keeps its spoken name and gets a tag. It only displays; a missing customer or an empty list of
 * items is explained in words, not treated as an error.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { Tag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import type { VoiceDraft } from '../../rules/agentReply'

/** What the server made of the words, to be looked over. */
export function SpokenBill({ draft: { customer, lines } }: { draft: VoiceDraft }) {
  return (
    <>
      <Section>{tr('Customer')}</Section>
      <Card>
        <Words>
          {customer.match?.displayName ??
            (customer.spokenName
              ? trf('"{0}" — not in your catalog yet', customer.spokenName)
              : tr('No customer mentioned — pick one on the next screen'))}
        </Words>
      </Card>
      <Section>{trf('Items ({0})', lines.length)}</Section>
      {lines.length === 0 && (
        <Words>{tr("Didn't catch any items — you can add them on the next screen.")}</Words>
      )}
      {lines.map(({ match, spokenItemName, quantity, spokenUnit }, at) => {
        // The selling price of the matched item. Null or undefined shows no price, while 0 is
        // still formatted. The quantity beside it takes the spoken unit before the item's own: 2
        // with no spoken unit and an item in kg reads "2 kg", and with neither unit the trim
        // leaves "2".
        const price = match?.sellingPricePaise
        return (
          <Card key={at} gap={4}>
            <Words>{match?.name ?? spokenItemName}</Words>
            <Words tone="quiet">
              {dotted([
                `${quantity} ${spokenUnit ?? match?.unit ?? ''}`.trim(),
                price === null || price === undefined ? null : formatPaise(price),
              ])}
            </Words>
            {!match && (
              <View style={styles.pill}>
                <Tag label={tr('Not found')} tone="bad" />
              </View>
            )}
          </Card>
        )
      })}
    </>
  )
}

const styles = StyleSheet.create({ pill: { alignSelf: 'flex-start' } })
