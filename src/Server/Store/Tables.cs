namespace Quorvel.Server;

/// <summary>
/// A feature's tables, as the steps that build them; a step's number is its place. A store remembers under the name how many it has
/// taken, so name and steps never change once they are out: a change is one more step.
/// </summary>
public sealed record Tables(string Name, params string[] Steps);
