/*
 * Shows a button that opens a list of articles, each with a field for its overall reorder level
 * and one for its size curve. Every article keeps its own unsaved edits and its own booking.
 * Saving sends both values together, waits for the parent to reload through `onSaved`, and only
 * then lets go of the edits.
 */
import { qtyText } from '#/billing/units'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { stillTyped } from '#/ui/form/stillTyped'
import { useBooking } from '#/ui/page/useBooking'
import { TextField } from '#/ui/signin/TextField'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type ReorderArticle, saveArticleReorder } from '../inventory/client'
import { reorderQtyOk } from './rules/reorderView'
import { curveBad } from './rules/sizeCurve'

interface ArticleLevelsProps {
  articles: readonly ReorderArticle[]
  onSaved: () => Promise<unknown>
}

/** How much of an article is kept in all, and how that falls to its sizes. */
export function ArticleLevels({ articles, onSaved }: ArticleLevelsProps) {
  // The article cards are mounted only while this is true, so hiding them also drops edits that
  // were not saved.
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Btn
        kind="ghost"
        label={
          isOpen
            ? tr('Hide article levels')
            : trf('Article levels and size curves ({0})', articles.length)
        }
        onPress={() => setOpen(!isOpen)}
      />
      {isOpen && (
        <>
          <Foot>
            {tr(
              'Set the level for the whole article, not for each size. The size curve says how it is shared: S:1, M:2, L:2, XL:1 means of every 6 pieces 1 is S, 2 are M, 2 are L and 1 is XL. Leave the curve empty and the sizes are split by what each sold.',
            )}
          </Foot>
          {articles.map((article) => (
            <ArticleLevel key={article.articleId} article={article} onSaved={onSaved} />
          ))}
        </>
      )}
    </>
  )
}

interface ArticleLevelProps extends Pick<ArticleLevelsProps, 'onSaved'> {
  article: ReorderArticle
}

function ArticleLevel({ article, onSaved }: ArticleLevelProps) {
  const t = useTheme()
  const { articleId, name, level, sizeCurve } = article
  // A field that is undefined has not been touched and shows the saved value, also after a reload.
  // An empty string is different: the user has cleared the field, and that is an edit to be saved.
  const [edit, setEdit] = useState<{ level?: string; curve?: string }>({})
  // The article id in the form name keeps the booking of one article apart from that of the next.
  const { busy, problem, book } = useBooking({
    form: `levels of article ${articleId}`,
    doing: tr('set a reorder level'),
  })
  const typedLevel = edit.level ?? qtyText(level ?? '')
  const typedCurve = edit.curve ?? sizeCurve ?? ''
  // Blank is allowed, since it is how a level is removed.
  const isLevel = typedLevel.trim() === '' || reorderQtyOk(typedLevel)
  const isBad = curveBad(typedCurve)
  const save = async () => {
    // Both values go along even if just one was edited. A level of " 40 " with an empty curve is
    // sent as "40" and null.
    const levels = { reorderLevel: typedLevel.trim() || null, sizeCurve: typedCurve.trim() || null }
    const isDone = await book((keyed) => saveArticleReorder(articleId, levels, keyed), {
      replaces: true,
    })
    // After a failed save the edits stay in the fields, and `problem` tells why.
    if (!isDone) return
    // The reload comes before the edits are dropped; the other way round, the fields would fall
    // back to the old saved values until the new ones arrive.
    await onSaved()
    // `edit` is what stood in the fields when Save was pressed and `now` is what stands there at
    // this moment, so both are needed to keep what was typed while the save was running.
    setEdit((now) => stillTyped(now, edit))
  }
  return (
    <Card>
      <View>
        <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
        <TextField
          t={t}
          placeholder={tr('Level (all sizes)')}
          keyboardType="decimal-pad"
          value={typedLevel}
          flag={!isLevel}
          onChangeText={(text) => setEdit((now) => ({ ...now, level: text }))}
        />
        <TextField
          t={t}
          name=""
          placeholder="S:1, M:2, L:2, XL:1"
          value={typedCurve}
          flag={isBad}
          onChangeText={(text) => setEdit((now) => ({ ...now, curve: text }))}
        />
        {problem !== '' && <Note tone="danger">{problem}</Note>}
        {(edit.level !== undefined || edit.curve !== undefined) && (
          <Btn
            label={tr('Save')}
            busy={busy}
            disabled={!isLevel || isBad}
            onPress={() => void save()}
          />
        )}
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  name: { fontFamily: fonts.semibold, fontSize: textSize.body, marginBottom: 8 },
})
