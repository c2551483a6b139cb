import { TypeBoxValidatorCompiler } from '@fastify/type-provider-typebox';
import { EmptyRecord, ErrorBody } from '@tavo/contract/schemas/common';
import type { FastifyInstance, FastifyReply, RouteOptions } from 'fastify';
import { type TSchema, Type } from 'typebox';
import { Compile } from 'typebox/compile';
import { schemaRefusal } from './schema-refusal';

type Validator = ReturnType<typeof Compile>;

/**
 * Holds both sides to the contract: a request outside its schema is refused, and so is an answer
 * of the park's own. The app checks neither, so a slip here would surface as a broken screen.
 */
export function checkContract(app: FastifyInstance) {
  const validators = new WeakMap<object, Validator>();

  function validatorOf(schema: TSchema): Validator {
    const known = validators.get(schema);
    if (known) return known;
    const made = Compile(schema);
    validators.set(schema, made);
    return made;
  }

  function faultOf(reply: FastifyReply, payload: unknown): string | undefined {
    const schema = answerSchema(reply);
    if (!schema) return `status ${reply.statusCode} is not declared`;
    const isJson = String(reply.getHeader('content-type')).startsWith('application/json');
    const answer: unknown = isJson ? JSON.parse(String(payload)) : payload;
    const validator = validatorOf(schema);
    if (validator.Check(answer)) return undefined;
    const [first] = validator.Errors(answer);
    return first ? `${first.instancePath || '/'} ${first.message}` : 'unknown place';
  }

  app.setValidatorCompiler(TypeBoxValidatorCompiler);
  app.setSchemaErrorFormatter(schemaRefusal);
  // Fastify's own serializer would silently drop the fields that a schema doesn't list.
  app.setSerializerCompiler(() => (data) => JSON.stringify(data));

  app.addHook('onRoute', (route) => {
    if (route.method !== 'OPTIONS' && !route.config?.outsideContract) completeSchema(route);
  });

  // Not `preSerialization`: a text, bytes or a forgotten `return` never come by there.
  app.addHook('onSend', async (request, reply, payload) => {
    if (request.routeOptions.config.outsideContract && reply.statusCode < 400) return payload;
    const fault = faultOf(reply, payload);
    if (!fault) return payload;
    reply.status(500);
    throw new Error(`answer of ${request.method} ${request.url} breaks the contract: ${fault}`);
  });
}

/** Fastify lets through whatever a call has no schema for; here, what isn't declared is refused. */
function completeSchema(route: RouteOptions) {
  const call = `${String(route.method)} ${route.url}`;
  if (!route.schema?.response) throw new Error(`${call} declares no answer`);
  if (route.url.includes(':') && !route.schema.params) {
    throw new Error(`${call} declares no parameters`);
  }
  const canCarryBody = route.method !== 'GET' && route.method !== 'HEAD';
  route.schema = {
    querystring: EmptyRecord,
    // A missing body is checked as null.
    ...(canCarryBody && { body: Type.Null() }),
    ...route.schema,
  };
}

function answerSchema({ request, statusCode }: FastifyReply): TSchema | undefined {
  if (statusCode >= 400) return ErrorBody;
  const answers = request.routeOptions.schema?.response as Record<string, TSchema> | undefined;
  return answers?.[statusCode];
}

declare module 'fastify' {
  interface FastifyContextConfig {
    /** Streams and pictures: nothing that a schema describes. */
    outsideContract?: boolean;
  }
}
