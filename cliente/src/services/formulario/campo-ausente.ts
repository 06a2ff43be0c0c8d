/** A page asked for a field by a name that its schema or its template lacks. */
export function ausente(nome: string, estrito: boolean): null {
  if (estrito) {
    throw new Error(
      `Não existe um componente presente com o nome "${nome}".` +
        'Verifique se o mesmo está definido no JSON Schema ou se o componente foi adicionado ao template do formulário!',
    );
  }
  return null;
}
