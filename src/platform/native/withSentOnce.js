const { withMainApplication } = require('expo/config-plugins')
const { insertLines } = require('./insertLines')

/**
 * Makes Android send each request with a body only once. By itself its network library repeats a request if the
 * connection breaks before the response, or if a proxy reports a timeout. So a transfer could be made twice.
 *
 * The library also repeats a request if the server had already closed an idle connection. Without this repetition the
 * request would be lost. So a connection is only used again within 4 seconds, because common servers keep it open for
 * at least 5.
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
exports.withSentOnce = config =>
  withMainApplication(config, mod => {
    insertLines(
      mod.modResults,
      'sent once',
      /super\.onCreate\(\)/,
      1,
      `    val connections = okhttp3.ConnectionPool(5, 4, java.util.concurrent.TimeUnit.SECONDS)
    com.facebook.react.modules.network.NetworkingModule.setCustomClientBuilder {
      it.connectionPool(connections).addInterceptor(::sendOnce)
    }`,
    )
    insertLines(
      mod.modResults,
      'sending once',
      /^class MainApplication/,
      1,
      `  private fun sendOnce(chain: okhttp3.Interceptor.Chain): okhttp3.Response {
    val request = chain.request()
    val body = request.body ?: return chain.proceed(request)
    val once = object : okhttp3.RequestBody() {
      override fun isOneShot() = true
      override fun contentType() = body.contentType()
      override fun contentLength() = body.contentLength()
      override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
    }
    return chain.proceed(request.newBuilder().method(request.method, once).build())
  }
`,
    )
    return mod
  })
