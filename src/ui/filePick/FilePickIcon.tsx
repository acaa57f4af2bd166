/*
 * Picks one of three drawings by a plain string and paints it in a single colour.
 */
import { Circle, Path, Rect } from 'react-native-svg'
import { Camera } from '../icons/Camera'
import { Drawing } from '../icons/Drawing'

interface FilePickIconProps {
  /** Anything but a file and a camera is a picture. */
  icon: string
  c: string
}

/** Where the file comes from. */
export function FilePickIcon({ icon, c }: FilePickIconProps) {
  // The camera is an icon of its own. The other two share the 16 by 16 box below, so their
  // coordinates must stay within 0 to 16.
  if (icon === 'camera') return <Camera c={c} />
  return (
    <Drawing size={16} box={16} colour={c} weight={1.3}>
      {icon === 'file' ? (
        <Path d="m13.2 7.4-5.5 5.5a3.2 3.2 0 0 1-4.5-4.5l5.7-5.7a2.1 2.1 0 0 1 3 3L6.3 11.3a1 1 0 0 1-1.5-1.5l5-5" />
      ) : (
        <>
          <Rect x={1.8} y={2.8} width={12.4} height={10.4} rx={1.8} />
          <Circle cx={5.2} cy={6.1} r={1.1} fill={c} stroke="none" />
          <Path d="m2.2 11.6 3.2-3 2.2 2 3-3.2 3.2 3.3" />
        </>
      )}
    </Drawing>
  )
}
