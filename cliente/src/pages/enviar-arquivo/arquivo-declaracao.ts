const NOME = /(\d{11})-ZEFO-[AES]-(\d{4})-\d{4}-(?:ORIGI|RETIF)[^.]*\.(?:DEC|DBK)/i;

/** Megabytes. No declaration comes near it, and reading much more than that stops the browser. */
export const TAMANHO_MAXIMO = 10;

/** Whether a file's name is that of this taxpayer's declaration of this exercise; more may stand around it, such as " (1)". */
export function validarNomeArquivo(nome: string, cpf: string, exercicio: number): boolean {
  const [, cpfDoArquivo, exercicioDoArquivo] = NOME.exec(nome) ?? [];
  return cpfDoArquivo === cpf.replace(/\D/g, '') && Number(exercicioDoArquivo) === exercicio;
}

/** The file's content as base64. */
export function lerArquivo(arquivo: File): Promise<string> {
  return new Promise((resolver, rejeitar) => {
    const leitor = new FileReader();
    leitor.onload = () => resolver(String(leitor.result).replace(/^[^,]*,/, ''));
    leitor.onerror = () => rejeitar(leitor.error);
    leitor.readAsDataURL(arquivo);
  });
}
