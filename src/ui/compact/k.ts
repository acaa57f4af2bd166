import { StyleSheet } from 'react-native'
import { control, fonts, textSize } from '../theme/theme'

/** Measures of the compact kit. Screens draw their own pieces with them too. */
export const k = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingBottom: 12,
    borderBottomWidth: 1,
  },
  backBtn: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  note: { borderWidth: 1, borderRadius: 13, padding: 13, marginBottom: 14 },
  chipRow: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 14 },
  chip: {
    paddingHorizontal: 13,
    paddingVertical: 4,
    minHeight: control.chip,
    borderRadius: control.chip / 2,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  section: {
    fontFamily: fonts.semibold,
    fontSize: textSize.label,
    letterSpacing: 0,
    marginBottom: 8,
  },
  card: { borderWidth: 1, borderRadius: 13, padding: 15 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 12,
    paddingHorizontal: 14,
  },
  btn: {
    minHeight: control.btn,
    paddingHorizontal: 16,
    paddingVertical: 6,
    borderRadius: 8,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  foot: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 17 },
  fieldLabel: { fontFamily: fonts.semibold, fontSize: textSize.label, marginBottom: 6 },
})
