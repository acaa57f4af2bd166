/*
 * Searches two sources from one text field: the app's screens, matched on the device as one types,
 * and the shop's records, asked of the server after a pause. The typed text drives the screens and
 * the hints at once, while a delayed copy of it drives the request. What comes back is narrowed to
 * the scopes this trade has, then shown as groups, next to a notice about places the member may
 * not search. Much of the logic keeps "nothing found" apart from "not looked at", "not asked yet"
 * and "offline".
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { searchScreens } from '#/assistant/rules/searchScreens'
import { useShopScreens } from '#/assistant/useShopScreens'
import { tr, trf } from '#/i18n/tr'
import type { Route } from '#/shell/areas'
import { useConnection } from '#/store/useConnection'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/compact/Btn'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { TextField } from '#/ui/signin/TextField'
import { usePlate } from '#/ui/surfaces/plate'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { globalSearch } from './client'
import { HitGroup } from './HitGroup'
import { ScreenMatches } from './ScreenMatches'
import {
  DEFAULT_GROUP_LIMIT,
  MAX_GROUP_LIMIT,
  MAX_QUERY_LENGTH,
  MIN_QUERY_LENGTH,
  SCOPE_WORDS,
  type SearchScope,
  significantLength,
} from './rules/searchRules'

interface SearchScreenProps {
  onBack: () => void
  onOpen: (route: Route) => void
  canOpen: (route: Route) => boolean
}

/** Finds any record of the shop, and any of its screens, by a few letters or digits. */
export function SearchScreen({ onBack, onOpen, canOpen }: SearchScreenProps) {
  const t = useTheme()
  const { online } = useConnection()
  const { profile } = useTradeView()
  const [query, setQuery] = useState('')
  const [limit, setLimit] = useState(DEFAULT_GROUP_LIMIT)
  // This trails `query` until the typing pauses, so that not every letter costs a request.
  const asked = usePaused(query)
  const isSignificant = significantLength(query) >= MIN_QUERY_LENGTH
  // Both texts have to be long enough. Just after "te" is typed, `asked` may still be "t", and
  // just after the field is cleared it may still be "tea"; neither should be sent.
  const isAsked = online && isSignificant && significantLength(asked) >= MIN_QUERY_LENGTH
  // A null loader means there is nothing to load. The first dependency is false for as long as
  // nothing is asked, so `asked` counts only once it may be sent, and a return of the connection
  // changes it and loads again.
  const { data, error, loading, reload } = useLoad(
    isAsked ? () => globalSearch(asked, limit) : null,
    [isAsked && asked, limit],
  )
  // Projects count only in a trade that has the `contractProject` document. The same test goes
  // over hits and denied scopes, so a shop is not told of a missing right to something it does not
  // use.
  const isHere = (scope: SearchScope) =>
    scope !== 'projects' || profile.docs.includes('contractProject')
  const groups = (data?.groups ?? []).filter(({ scope }) => isHere(scope))
  const denied = (data?.deniedScopes ?? []).filter(isHere)
  const hasHits = groups.some(({ hits }) => hits.length > 0)
  const isCut = groups.some(({ truncated }) => truncated)
  const screens = useShopScreens(canOpen)
  // This uses `query` and not `asked`, and needs no connection. Its length is the plain trimmed
  // one, so "%_" is tried here although it is too short for the server. `tr` goes along so that
  // translated words can be matched too.
  const places = query.trim().length < 2 ? [] : searchScreens(screens, query, tr)

  // The skeleton also covers the pause before the request, but only while there is no data, so
  // earlier results stay in view during a new search and an error does not replace them. "No
  // match" needs at least one searched group: an empty list of groups means that nothing was
  // looked at and gets its own note. A cut group offers one step up to the maximum, and after that
  // the advice to add a word.
  return (
    <Screen title={tr('Search')} onBack={onBack} online={online}>
      <TextField
        t={t}
        autoFocus
        name=""
        placeholder={tr('Search anything — bills, customers, items, settings…')}
        value={query}
        onChangeText={(text) => {
          setQuery(text)
          // Each change of the text starts again with the small limit; otherwise a query typed
          // after "Show more results" would keep asking for the large one.
          setLimit(DEFAULT_GROUP_LIMIT)
        }}
        maxLength={MAX_QUERY_LENGTH}
        enterKeyHint="search"
        autoCorrect={false}
      />
      <ScreenMatches screens={places} onOpen={onOpen} />
      <Hint online={online} isTyped={query !== ''} isSignificant={isSignificant} />
      {denied.length > 0 && <Denied scopes={denied} />}
      {online && isSignificant && (
        <ScreenState
          loading={(loading || !isAsked) && !data}
          error={data ? undefined : error}
          onRetry={() => void reload()}
          isEmpty={groups.length > 0 && !hasHits && places.length === 0}
          empty={{
            title: tr('No match'),
            body:
              denied.length > 0
                ? tr('Nothing matched in the places your account can search.')
                : tr(
                    'Nothing matched in your bills, documents, parties, items, payments or expenses.',
                  ),
          }}
          skeletonRows={4}
        >
          {data?.groups.length === 0 && (
            <Note>
              {tr(
                'Your account cannot search any of these records yet. Nothing here means "no matches" — it means nothing was looked at.',
              )}
            </Note>
          )}
          {groups.map((group) => (
            <HitGroup key={group.scope} group={group} onOpen={onOpen} canOpen={canOpen} />
          ))}
          {isCut && limit < MAX_GROUP_LIMIT && (
            <Btn
              kind="ghost"
              label={tr('Show more results')}
              onPress={() => setLimit(MAX_GROUP_LIMIT)}
            />
          )}
          {isCut && limit >= MAX_GROUP_LIMIT && (
            <Foot>
              {trf(
                'Showing the closest {0} in each group — add a word to narrow it down.',
                MAX_GROUP_LIMIT,
              )}
            </Foot>
          )}
        </ScreenState>
      )}
    </Screen>
  )
}

interface HintProps {
  online: boolean
  isTyped: boolean
  isSignificant: boolean
}

/**
 * Being offline comes first, whatever is typed. With a connection, a text that is long enough
 * needs no hint, and one that is too short gets the rule instead of the introduction.
 */
function Hint({ online, isTyped, isSignificant }: HintProps) {
  if (!online) {
    return (
      <Note>
        {tr(
          "Search needs a connection — it looks through your whole shop's records, which live on the server. Your bills saved on this phone are still on the Bills screen.",
        )}
      </Note>
    )
  }
  if (isSignificant) return null
  return (
    <Note>
      {isTyped
        ? trf('Type at least {0} letters or digits — % and _ do not count.', MIN_QUERY_LENGTH)
        : tr(
            'Search across bills, documents, parties, items, payments and expenses. Type at least two letters.',
          )}
    </Note>
  )
}

/** No match would read as "there is none", where nobody has looked. */
function Denied({ scopes }: { scopes: readonly SearchScope[] }) {
  const t = useTheme()
  const plate = usePlate()
  const names = scopes.map((scope) => tr(SCOPE_WORDS[scope].label).toLowerCase())
  const last = names.at(-1) ?? ''
  // Three names become "bills, items and payments", two become "bills and items", and a single one
  // stands alone.
  const listed = names.length > 1 ? trf('{0} and {1}', names.slice(0, -1).join(', '), last) : last
  return (
    <View style={styles.denied}>
      <Text role="heading" style={[styles.heading, { color: t.warning }, plate]}>
        {scopes.length === 1
          ? tr('One place was not searched')
          : tr('Some places were not searched')}
      </Text>
      <Foot style={styles.foot}>
        {scopes.length === 1
          ? trf(
              'Your account cannot open {0}, so it was left out of this search. There may well be matches there. Ask the owner for access.',
              listed,
            )
          : trf(
              'Your account cannot open {0}, so they were left out of this search. There may well be matches there. Ask the owner for access.',
              listed,
            )}
      </Foot>
    </View>
  )
}

const styles = StyleSheet.create({
  denied: { marginBottom: 14 },
  heading: { fontFamily: fonts.semibold, fontSize: textSize.body },
  foot: { marginTop: 4 },
})
