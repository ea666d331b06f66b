import type { TSchema } from '@sinclair/typebox'
import { type TypeCheck, TypeCompiler } from '@sinclair/typebox/compiler'
import type { FastifySchemaCompiler } from 'fastify'

/**
 * Judges calls by their schemas. Nothing is bent into shape: a wrong type is a mistake that we want to see. A schema is
 * compiled when its first call comes, because a hundred of them would hold up the start.
 */
export const compileSchema: FastifySchemaCompiler<TSchema> = ({ schema, httpPart }) => {
  let check: TypeCheck<TSchema> | undefined
  return (value: unknown) => {
    check ??= TypeCompiler.Compile(schema)
    if (check.Check(value)) return { value }
    // Names the fields that were wrong, never what stood in them.
    const errors = new Map<string, string>()
    for (const { path, message } of check.Errors(value)) {
      if (!errors.has(path)) errors.set(path, `${httpPart}${path}: ${message}`)
    }
    return { error: new Error([...errors.values()].join(', ')) }
  }
}
