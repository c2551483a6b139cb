import type { FastifyInstance, FastifyRequest } from 'fastify';
import { TypeBoxValidatorCompiler } from '@fastify/type-provider-typebox';
import type { TSchema } from 'typebox';
import { Compile } from 'typebox/compile';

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

  app.setValidatorCompiler(TypeBoxValidatorCompiler);
  // Fastify's own serializer would silently drop the fields that a schema doesn't list.
  app.setSerializerCompiler(() => (data) => JSON.stringify(data));

  app.addHook('onRoute', (route) => {
    if (route.method === 'HEAD' || route.method === 'OPTIONS' || route.config?.outsideContract) {
      return;
    }
    if (!route.schema?.response) {
      throw new Error(`${String(route.method)} ${route.url} declares no answer`);
    }
  });

  app.addHook('preSerialization', async (request, reply, payload) => {
    const schema = answerSchema(request, reply.statusCode);
    if (!schema) return payload;
    const validator = validatorOf(schema);
    if (validator.Check(payload)) return payload;
    const [first] = validator.Errors(payload);
    const place = first ? `${first.instancePath || '/'} ${first.message}` : 'unknown place';
    throw new Error(`answer of ${request.method} ${request.url} breaks the contract: ${place}`);
  });
}

function answerSchema(request: FastifyRequest, status: number): TSchema | undefined {
  const answers = request.routeOptions.schema?.response as Record<string, TSchema> | undefined;
  return answers?.[status];
}

declare module 'fastify' {
  interface FastifyContextConfig {
    /** Streams, pictures and test controls: nothing that a schema describes. */
    outsideContract?: boolean;
  }
}
