import { StyleSheet, View } from 'react-native'
import { pdfName } from '#/sell/issued/files/pdfName'
import { useServerPdf } from '#/sell/issued/share/useServerPdf'
import type { DownloadSource } from '#/sell/issued/types'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { Words } from '#/ui/Words'

interface PaperButtonProps {
  label: string
  /** What the paper is of, where nothing beside it says that. */
  about?: string
  /** As its number: "RN/26-27/0007". */
  name: string
  source: () => Promise<DownloadSource>
}

/** Shares one paper that the server draws. */
export function PaperButton({ label, about, name, source }: PaperButtonProps) {
  const { online } = useConnection()
  const { busy, get } = useServerPdf()
  return (
    <View style={styles.paper}>
      {about !== undefined && <Words>{about}</Words>}
      <Btn
        kind="ghost"
        label={label}
        disabled={busy || !online}
        onPress={() => void get('share', source(), pdfName(name))}
      />
    </View>
  )
}

const styles = StyleSheet.create({ paper: { gap: 6 } })
