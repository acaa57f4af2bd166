/*
 * Fills a sheet with the proportions of A4 with a picture, a line of words or a spinner, depending
 * on the sample it gets. A picture goes before a failure, so one that is there stays in view.
 */
import { ActivityIndicator, Image, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, paper, textSize } from '#/ui/theme/theme'
import type { Sample } from './useSample'

/** A sheet of A4 with a sample on it, or why there is none. */
export const SamplePicture = ({
  sample,
  online,
  label,
}: {
  /**
   * With neither a uri nor a failure there is no outcome yet, and the spinner turns.
   */
  sample: Sample
  /**
   * Chooses the words for a failure, nothing else.
   */
  online: boolean
  label: string
}) => (
  <View style={styles.sheet} aria-label={label}>
    {sample.uri ? (
      <Image source={{ uri: sample.uri }} resizeMode="contain" style={styles.picture} />
    ) : sample.failed ? (
      <Text style={styles.words}>
        {online
          ? tr('Preview did not load')
          : tr('Open this once with internet to keep its picture on this phone.')}
      </Text>
    ) : (
      <ActivityIndicator color={paper.inkMuted} />
    )}
  </View>
)

const styles = StyleSheet.create({
  sheet: {
    width: '100%',
    aspectRatio: 210 / 297,
    backgroundColor: paper.bg,
    justifyContent: 'center',
  },
  picture: { width: '100%', height: '100%' },
  words: {
    fontFamily: fonts.medium,
    fontSize: textSize.label,
    lineHeight: 17,
    color: paper.inkMuted,
    textAlign: 'center',
    padding: 14,
  },
})
