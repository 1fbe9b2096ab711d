namespace Quorvel.Game.Ui;

/// <summary>Home opens this popup again after the player was away, above those that are named; the first of them lies lowest.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class ReopensAfterAttribute(ReloadPopupEnum kind, params Type[] below) : Attribute
{
    public ReloadPopupEnum Kind { get; } = kind;

    public Type[] Below { get; } = below;
}
