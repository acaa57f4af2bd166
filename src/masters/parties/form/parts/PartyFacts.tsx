/*
 * Draws a card with the ways to call a party and the other details noted about it, or nothing when
 * there are none. The optional parts are gathered into lists and texts first, so that one check
 * can decide whether the card appears. The party's own number and its contact persons share the
 * `Person` row, which adds a call button where there is a phone.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { aliasList } from '#/store/catalogue'
import type { Customer } from '#/store/records/Customer'
import { Card } from '#/ui/compact/Card'
import { Tag } from '#/ui/doc/Tag'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { CustomFieldValues } from '#/masters/items/catalogue/parts/CustomFieldValues'
import { fieldTexts } from '#/masters/items/catalogue/rules/itemExtras'
import { tradeFacts } from '#/settings/account/devices/conflictWords'
import { MSME_NAMES } from '../rules/msmeNames'
import { personsOf } from '../partyExtras'
import { CallButton } from './CallButton'

/** How to reach a party, and what else the shop has noted about it. */
export function PartyFacts({ party }: { party: Customer }) {
  const { phone, tags, msmeType, udyamNumber, tradeFields } = party
  // A person with only a role is left out: the row would have neither a title nor a number to
  // call.
  const persons = personsOf(party).filter((person) => person.name || person.phone)
  const names = aliasList(party.aliases)
  const custom = fieldTexts(party.customFields)
  // Joins what is there: with both parts the separator stands between them, with only a Udyam
  // number it shows alone. A type that has no name in `MSME_NAMES` appears as its code.
  const msme = [msmeType && tr(MSME_NAMES[msmeType] ?? msmeType), udyamNumber]
    .filter(Boolean)
    .join(' · ')
  // A customer's size, their animal, their drug licence: whoever serves them needs it, and may not edit them.
  const ofTrade = tradeFacts(tradeFields)
  // A new kind of fact on the card has to be counted here or in the check below; otherwise a party
  // that has only that fact shows no card.
  const lists = [persons, names, tags, ofTrade, Object.keys(custom)]
  if (!phone && !msme && lists.every((list) => list.length === 0)) return null
  return (
    <Card style={styles.card}>
      {phone ? <Person title={phone} phone={phone} /> : null}
      {persons.map((person, at) => (
        <Person
          // Two of them may have one name and one phone.
          key={at}
          title={person.name || (person.phone ?? '')}
          about={[person.role, person.name && person.phone].filter(Boolean).join(' · ')}
          phone={person.phone}
        />
      ))}
      {ofTrade.map((fact) => (
        <Words key={fact}>{fact}</Words>
      ))}
      {names.length > 0 && <Words>{trf('Also called: {0}', names.join(', '))}</Words>}
      {tags.length > 0 && (
        <View style={styles.tags}>
          {tags.map((tag) => (
            <Tag key={tag} label={tag} tone="off" />
          ))}
        </View>
      )}
      {msme ? <Words>{trf('MSME: {0}', msme)}</Words> : null}
      <CustomFieldValues entity="PARTY" values={custom} />
    </Card>
  )
}

/**
 * For a contact person, `title` is the name and `about` holds role and phone, like "munim · 98250
 * 10011". Without a name the phone becomes the title and is left out of `about`, so it does not
 * appear twice.
 */
interface PersonProps {
  title: string
  about?: string
  phone?: string | null | undefined
}

function Person({ title, about, phone }: PersonProps) {
  const t = useTheme()
  return (
    <View style={styles.person}>
      <View style={styles.words}>
        <Text style={[styles.title, { color: t.textPrimary }]}>{title}</Text>
        {about ? <Words tone="quiet">{about}</Words> : null}
      </View>
      {phone ? <CallButton phone={phone} /> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1, minWidth: 0, gap: 2 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
