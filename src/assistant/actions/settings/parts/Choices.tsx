/*
 * Draws numbered tiles and saves the selected one when the button below is pressed. A tile is
 * selected by a press, by a number said to the assistant, or by the caller's preselection, and
 * selecting alone saves nothing. The held state remembers the last press or save and the nonce of
 * the number known then, which tells a new number from an old one. The caller supplies the saving
 * through each item's apply, whose sentence is then shown in place of the button.
 */
import { type ReactNode, useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { GuideSaveError } from '#/trade/rules/guide/guideSave'
import { tr } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import type { ChangeCardProps } from '../../parts/cardProps'
import { useCardSave } from '../../parts/useCardSave'
import { useKept } from '../../parts/useKept'

export interface ChoiceItem {
  key: string
  label: string
  preview?: ReactNode
  hint?: string | undefined
  /** The one in use. */
  current: boolean
  /** What the button under it says. */
  confirm: string
  /** Gives the sentence that tells what is so now. */
  apply: () => Promise<string>
  /** What is missing first, and where it is filled in. */
  blocked?: { say: string; screenId: string; anchor: string } | undefined
}

interface ChoicesProps extends Omit<ChangeCardProps, 'change'> {
  /** Nothing while they are not known. */
  items: readonly ChoiceItem[]
  error?: string | undefined
  preselect?: string | null | undefined
  intro?: string
  /** It cannot be saved without a connection, and there is none. */
  offline?: boolean
  /** Does the saving, where something has to be asked before. */
  before?: (then: () => void) => void
}

/**
 * Kept as one value, because key, nonce and sentence must change together: a new key beside an old
 * sentence would report the wrong save.
 */
interface Held {
  /** Of the tile that was pressed. */
  key: string | null
  /** Of the last number that counted then. */
  nonce: number | null
  /** What was said after its save. */
  done: string | null
}

const atOnce = (then: () => void): void => then()

/** A refusal of the server, said for whoever asked. */
async function applied({ apply }: ChoiceItem): Promise<string> {
  // The await is needed: returning the bare promise would let a rejection pass by this catch.
  try {
    return await apply()
  } catch (error) {
    // Only a 403 is put into words here; every other error goes on unchanged to the card's own
    // handling.
    if (!is403(error)) throw error
    throw new GuideSaveError(tr("Your account isn't allowed to change this. Please ask the owner."))
  }
}

/** Numbered tiles of which one is saved by the button under them. */
export function Choices({
  items,
  error,
  preselect = null,
  pick,
  onCount,
  onDone,
  onShow,
  intro,
  offline = false,
  before = atOnce,
}: ChoicesProps) {
  const [held, setHeld] = useKept<Held>('choice', () => ({ key: null, nonce: null, done: null }))
  const { busy, problem, save, setProblem } = useCardSave()
  const { length } = items
  // Tells the owner of the card how many numbers can be said, again whenever the list grows, for
  // instance from 6 templates to all.
  useEffect(() => onCount(length), [onCount, length])

  // A number that was said since the last press counts, if there is such a tile.
  const nonce = pick?.nonce ?? null
  // Numbers start at 1, so a said 3 is items[2]. With the nonce already held, or a number such as
  // 9 among 6 tiles, this is undefined and the selection stays as it was.
  const named = nonce === held.nonce ? undefined : items[(pick?.n ?? 0) - 1]
  // A new number comes first, then the last press or save, then the preselection, which therefore
  // counts only until something is chosen.
  const key = named?.key ?? held.key ?? preselect
  // Looked up by key on each render, so a reloaded list gives fresh labels and actions. A key with
  // no tile selects nothing, and no button is shown.
  const chosen = items.find((item) => item.key === key)
  // A newly said number hides the sentence of the earlier save, so the button comes back for the
  // new tile.
  const done = named ? null : held.done
  // An empty list means not loaded yet or failed to load, and only error tells the two apart. The
  // hooks stand above this return because they must run on every render.
  if (length === 0) {
    return (
      <Card gap={8}>
        {intro !== undefined && <Words>{intro}</Words>}
        {error === undefined ? (
          <Words>{tr('Loading…')}</Words>
        ) : (
          <Words tone="danger">{error}</Words>
        )}
      </Card>
    )
  }
  return (
    <Card gap={8}>
      {intro !== undefined && <Words>{intro}</Words>}
      {offline && <Words tone="warning">{tr('This needs internet to save.')}</Words>}
      <View style={styles.tiles}>
        {items.map((item, at) => (
          <Tile
            key={item.key}
            item={item}
            number={at + 1}
            isChosen={item === chosen}
            onPress={() => {
              // Storing the present nonce uses up the said number, so the press wins until another
              // number is said. The old sentence and the old problem go too, as they belong to
              // another tile.
              setHeld({ key: item.key, nonce, done: null })
              setProblem(null)
            }}
          />
        ))}
      </View>
      {done !== null && <Words tone="success">{done}</Words>}
      {problem && <Words tone="danger">{problem.text}</Words>}
      {chosen && done === null && (
        <Confirm
          item={chosen}
          busy={busy}
          offline={offline}
          onShow={onShow}
          onPress={() =>
            before(
              () =>
                void save(
                  () => applied(chosen),
                  (sentence) => {
                    // Runs with the result of the save. Holding the key and nonce keeps this tile
                    // selected, and the sentence takes the place of the button until the next
                    // choice.
                    setHeld({ key: chosen.key, nonce, done: sentence })
                    onDone()
                  },
                ),
            )
          }
        />
      )}
    </Card>
  )
}

interface ConfirmProps extends Pick<ChangeCardProps, 'onShow'> {
  item: ChoiceItem
  busy: boolean
  offline: boolean
  onPress: () => void
}

function Confirm({ item: { blocked, confirm }, busy, offline, onShow, onPress }: ConfirmProps) {
  // Comes before the offline check, so the way to the missing setting stays open without a
  // connection.
  if (blocked) {
    return (
      <>
        <Words>{blocked.say}</Words>
        <Btn label={tr('Show me where')} onPress={() => onShow(blocked.screenId, blocked.anchor)} />
      </>
    )
  }
  // Disabled while saving, so a second press cannot start the same save again.
  return (
    <>
      <Btn label={busy ? tr('Saving…') : confirm} disabled={busy || offline} onPress={onPress} />
      <Words tone="quiet">{tr('Nothing changes until you press this.')}</Words>
    </>
  )
}

interface TileProps {
  item: ChoiceItem
  number: number
  isChosen: boolean
  onPress: () => void
}

function Tile({ item, number, isChosen, onPress }: TileProps) {
  const t = useTheme()
  const { label, preview, current, hint } = item
  // On the tile in use this replaces the hint, so a hint given there is not seen.
  const under = current ? tr('In use now') : hint
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      aria-label={`${number}. ${label}`}
      onPress={onPress}
      style={[
        styles.tile,
        {
          borderColor: isChosen ? t.accent : t.divider,
          backgroundColor: isChosen ? t.accentSoft : t.card,
        },
      ]}
    >
      {preview}
      <Text numberOfLines={2} style={[styles.label, { color: t.textPrimary }]}>
        <Text style={{ color: t.accent }}>{`${number} `}</Text>
        {label}
      </Text>
      {under ? <Text style={[styles.hint, { color: t.textSecondary }]}>{under}</Text> : null}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tile: {
    flexBasis: '30%',
    flexGrow: 1,
    minHeight: 48,
    borderWidth: 1,
    borderRadius: 10,
    padding: 8,
    gap: 4,
  },
  label: { fontFamily: fonts.semibold, fontSize: textSize.label },
  hint: { fontFamily: fonts.medium, fontSize: textSize.small },
})
