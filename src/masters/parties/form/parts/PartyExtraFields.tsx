/*
 * Edits the optional details of a party: other names, tags, contact persons, MSME standing and the
 * shop's custom fields. The values live with the caller, and an edit sends back a whole new
 * `PartyExtras` through `onChange`. Only a tag that is still being typed is kept here, inside
 * `Tags`, until enter or leaving the field adds it.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { cleanTags, MSME_TYPES } from '#/store/catalogue'
import type { CustomFieldDef } from '#/store/records/CustomFieldDef'
import type { ContactPerson } from '#/store/writes/parties'
import { Btn } from '#/ui/doc/Btn'
import { Chip } from '#/ui/doc/Chip'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { useTheme } from '#/ui/theme/theme'
import { CustomFieldInputs } from '#/masters/items/catalogue/parts/CustomFieldInputs'
import { MSME_NAMES } from '../rules/msmeNames'
import { isUdyamOk, MOST_PERSONS, type PartyExtras } from '../partyExtras'

interface PartyExtraFieldsProps {
  value: PartyExtras
  onChange: (value: PartyExtras) => void
  defs: readonly CustomFieldDef[]
  /** A shop can switch its tags off. */
  hasTags?: boolean
}

/**
 * The chip that stands for no MSME type: a party whose `msmeType` is null shows this one as
 * chosen.
 */
const NONE = ''
/**
 * A type without an entry in `MSME_NAMES` is shown by its own code, so a new one still gets a
 * chip. The names pass through `tr` when the chips are drawn, not here.
 */
const CLASSES = [
  [NONE, trk('Not MSME')],
  ...MSME_TYPES.map((type) => [type, MSME_NAMES[type] ?? type]),
] as [string, string][]

/** Under which names a party is found, whom to call there, and the shop's own boxes. */
export function PartyExtraFields({ value, onChange, defs, hasTags = true }: PartyExtraFieldsProps) {
  const { aliases, tags, contactPersons, msmeType, udyamNumber, customFields } = value
  // Lays the changes over the `value` of the current render. Two calls from the same render would
  // both start from that value, and the second would undo the first; fields that change together
  // belong in one call.
  const change = (changes: Partial<PartyExtras>) => onChange({ ...value, ...changes })
  return (
    <View style={styles.column}>
      <Input
        placeholder={tr('Other names (comma between)')}
        autoCapitalize="words"
        value={aliases}
        onChangeText={(text) => change({ aliases: text })}
      />
      {hasTags && <Tags tags={tags} onChange={(next) => change({ tags: next })} />}
      <Section>{tr('PEOPLE TO CALL')}</Section>
      {contactPersons.map((person, at) => (
        <PersonFields
          key={at}
          person={person}
          count={contactPersons.length}
          onChange={(next) =>
            change({ contactPersons: contactPersons.map((one, i) => (i === at ? next : one)) })
          }
          onRemove={() => change({ contactPersons: contactPersons.filter((_, i) => i !== at) })}
        />
      ))}
      {contactPersons.length < MOST_PERSONS && (
        <Btn
          kind="ghost"
          label={tr('+ Add a person')}
          onPress={() => change({ contactPersons: [...contactPersons, { name: '' }] })}
        />
      )}
      <Section>{tr('MSME (UDYAM)')}</Section>
      <Chips
        options={CLASSES.map(([type, name]) => [type, tr(name)] as const)}
        value={msmeType ?? NONE}
        onChange={(type) => change({ msmeType: type || null })}
      />
      <Input
        placeholder={tr('Udyam number, like UDYAM-GJ-01-0012345')}
        name={tr('Udyam number')}
        autoCapitalize="characters"
        maxLength={19}
        value={udyamNumber}
        onChangeText={(text) => change({ udyamNumber: text })}
      />
      {!isUdyamOk(udyamNumber) && (
        <Words tone="danger" alert>
          {tr('A Udyam number looks like UDYAM-GJ-01-0012345.')}
        </Words>
      )}
      <CustomFieldInputs
        defs={defs}
        values={customFields}
        onChange={(next) => change({ customFields: next })}
      />
    </View>
  )
}

interface TagsProps {
  tags: readonly string[]
  onChange: (tags: readonly string[]) => void
}

/**
 * The chips come from the caller's list, and pressing one takes that tag out.
 */
function Tags({ tags, onChange }: TagsProps) {
  // Not part of the party yet: the form does not see this text until `add` runs.
  const [typed, setTyped] = useState('')
  // Runs on enter and again when the field loses focus, so a tag typed without enter is not lost.
  // Clearing the text keeps the second run harmless: after "wholesale" and enter, the blur finds
  // nothing typed and adds nothing. Text of spaces alone is cleared without a change. `cleanTags`
  // gets the whole list, not just the new tag.
  const add = () => {
    if (typed.trim()) onChange(cleanTags([...tags, typed]))
    setTyped('')
  }
  return (
    <>
      <Section>{tr('TAGS')}</Section>
      {tags.length > 0 && (
        <View style={styles.tags}>
          {tags.map((tag) => (
            <Chip
              key={tag}
              isOn
              label={`${tag}  ×`}
              onPress={() => onChange(tags.filter((other) => other !== tag))}
            />
          ))}
        </View>
      )}
      <Input
        placeholder={tr('Add a tag, like wholesale — press enter')}
        name=""
        maxLength={40}
        returnKeyType="done"
        submitBehavior="submit"
        value={typed}
        onChangeText={setTyped}
        onSubmitEditing={add}
        onBlur={add}
      />
    </>
  )
}

interface PersonFieldsProps {
  /**
   * Serves as the key of the "Remove" button. The rows are keyed by position, so after the first
   * of three is removed its row stays and shows the second person. The count going from 3 to 2
   * makes React mount a new button there, which carries over nothing from the press before.
   */
  person: ContactPerson
  /** How many people there are: pressed twice, "Remove" takes one. */
  count: number
  onChange: (person: ContactPerson) => void
  onRemove: () => void
}

/**
 * Keeps no state of its own, which is what lets a row take over the next person after a removal.
 * `role` and `phone` may be missing and then show as empty inputs.
 */
function PersonFields({ person, count, onChange, onRemove }: PersonFieldsProps) {
  const t = useTheme()
  return (
    <View style={[styles.person, { borderColor: t.cardBorder }]}>
      <Input
        placeholder={tr('Name')}
        autoCapitalize="words"
        value={person.name}
        onChangeText={(name) => onChange({ ...person, name })}
      />
      <Input
        placeholder={tr('Role (munim, owner…)')}
        value={person.role ?? ''}
        onChangeText={(role) => onChange({ ...person, role })}
      />
      <Input
        placeholder={tr('Phone')}
        keyboardType="phone-pad"
        value={person.phone ?? ''}
        onChangeText={(phone) => onChange({ ...person, phone })}
      />
      <Btn key={count} kind="danger" label={tr('Remove')} onPress={onRemove} />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  person: { gap: 8, borderWidth: 1, borderRadius: 9, padding: 10 },
})
