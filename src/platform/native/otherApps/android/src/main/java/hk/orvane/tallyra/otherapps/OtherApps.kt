package hk.orvane.tallyra.otherapps

import android.content.Intent
import android.content.pm.PackageManager
import android.net.Uri
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

private const val RETURN = "onIamSmartReturn"
private val ANSWER = listOf("businessID", "state", "code", "error_code")

class OtherApps : Module() {
  private val context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  override fun definition() = ModuleDefinition {
    Name("OtherApps")

    // Returns whether an app is installed. Android finds only apps that the manifest lists.
    Function("has") { packageName: String ->
      try {
        context.packageManager.getPackageInfo(packageName, 0)
        true
      } catch (_: PackageManager.NameNotFoundException) {
        false
      }
    }

    // Opens an address in an app that accepts it from web pages. Rejects if there is none.
    AsyncFunction("openFromPage") { address: String, packageName: String? ->
      val page = Intent(Intent.ACTION_VIEW, Uri.parse(address))
        .addCategory(Intent.CATEGORY_BROWSABLE)
        .addFlags(Intent.FLAG_ACTIVITY_NEW_TASK)
        .setPackage(packageName)
      context.startActivity(page)
    }

    // iAM Smart returns by starting the app's activity, with its answer as extras of the intent. The system may have ended
    // the app in the meantime, so the intent that started it is read, too.
    Events(RETURN)
    OnNewIntent { tellReturn(it) }
    OnStartObserving { appContext.currentActivity?.intent?.let { tellReturn(it) } }
  }

  private fun tellReturn(intent: Intent) {
    val answer = ANSWER.associateWith { intent.getStringExtra(it) }.filterValues { it != null }
    if (answer.isEmpty()) return
    // Each answer is reported once.
    ANSWER.forEach { intent.removeExtra(it) }
    sendEvent(RETURN, answer)
  }
}
