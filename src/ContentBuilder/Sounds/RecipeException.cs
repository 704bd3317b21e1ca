namespace Brambletown.ContentBuilder;

/// <summary>Something in a recipe that its writer has to mend. The message says where and how.</summary>
public sealed class RecipeException(string file, int line, string message) : Exception($"{file}, line {line}: {message}");
