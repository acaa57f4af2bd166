package app.till.phone

import android.net.Uri
import android.system.Os
import android.system.OsConstants
import java.io.File
import java.io.IOException

/** Files that are whole after a power cut: with what they held before, or with what was written last. */
object SafeFiles {
  fun replace(from: String, to: String) {
    val written = fileOf(from)
    val file = fileOf(to)
    // The name may reach the disk before the contents, and an empty file would take the old one's place.
    sync(written, OsConstants.O_RDWR)
    Os.rename(written.path, file.path)
    sync(file.parentFile ?: return, OsConstants.O_RDONLY)
  }

  private fun fileOf(address: String) =
    File(Uri.parse(address).path ?: throw IOException("This is no file: $address"))

  private fun sync(place: File, mode: Int) {
    val handle = Os.open(place.path, mode, 0)
    try {
      Os.fsync(handle)
    } finally {
      Os.close(handle)
    }
  }
}
