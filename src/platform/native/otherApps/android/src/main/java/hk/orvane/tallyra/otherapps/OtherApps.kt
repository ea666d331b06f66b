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

    // Android tells of those apps only that the manifest names.
    Function("has") { packageName: String ->
      try {
        context.packageManager.getPackageInfo(packageName, 0)
        true
      } catch (_: PackageManager.NameNotFoundException) {
        false
      }
    }

    // Opens nothing but what an app offers to web pages. Fails when there is no such app.
    AsyncFunction("openFromPage") { address: String, packageName: String? ->
      val page = Intent(Intent.ACTION_VIEW, Uri.parse(address))
        .addCategory(Intent.CATEGORY_BROWSABLE)
        .addFlags(Intent.FLAG_ACTIVITY_NEW_TASK)
        .setPackage(packageName)
      context.startActivity(page)
    }

    // iAM Smart returns by starting the app's activity, with its answer beside. The system may have ended the app meanwhile.
    Events(RETURN)
    OnNewIntent { tellReturn(it) }
    OnStartObserving { appContext.currentActivity?.intent?.let { tellReturn(it) } }
  }

  private fun tellReturn(intent: Intent) {
    val answer = ANSWER.associateWith { intent.getStringExtra(it) }.filterValues { it != null }
    if (answer.isEmpty()) return
    // It counts once.
    ANSWER.forEach { intent.removeExtra(it) }
    sendEvent(RETURN, answer)
  }
}
