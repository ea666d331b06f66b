import type { TSchema } from '@sinclair/typebox'
import { type TypeCheck, TypeCompiler } from '@sinclair/typebox/compiler'
import type { FastifySchemaCompiler } from 'fastify'

/**
 * Checks requests against TypeBox schemas: pass it to Fastify's `setValidatorCompiler`. It converts no types, so that a
 * wrong type in the app is noticed. A schema is compiled at its first request, which keeps the start fast.
 */
export const compileSchema: FastifySchemaCompiler<TSchema> = ({ schema, httpPart }) => {
  let check: TypeCheck<TSchema> | undefined
  return (value: unknown) => {
    check ??= TypeCompiler.Compile(schema)
    if (check.Check(value)) return { value }
    // Errors name the fields but not their values, which may be personal data.
    const errors = new Map<string, string>()
    for (const { path, message } of check.Errors(value)) {
      if (!errors.has(path)) errors.set(path, `${httpPart}${path}: ${message}`)
    }
    return { error: new Error([...errors.values()].join(', ')) }
  }
}
