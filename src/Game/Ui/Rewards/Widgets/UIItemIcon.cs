namespace Quorvel.Game.Ui;

/// <summary>The drawing of an item: its picture on a background, and in the corner its amount or its stars.</summary>
public sealed class UIItemIcon : Behaviour
{
    private const float PieceHeight = 65;
    private const string Nothing = "quad_empty";
    private static readonly Vector2 IconSize = new(80, 76);

    public Picture sIcon = null!, sBg = null!, sStar = null!;
    public Label lStar = null!, lQuantity = null!;
    public SceneObject starGO = null!, quantityGO = null!, starAndQuantityGO = null!;
    public SceneObject? frame;

    // The background that its screen gave it, while an item's own stands in its place.
    private string? _usualBg;
    private bool _isBare;

    /// <summary>Cleared, the next picture alone goes without its frame.</summary>
    public static bool hasFrame { get; set; } = true;

    public bool UsingStarOrQuantity
    {
        set => starAndQuantityGO.Active = value;
    }

    public void SetIcon(string spriteName)
    {
        (sIcon.Sprite, sIcon.Size) = (spriteName, IconSize);
        frame?.ReActive(hasFrame);
        (_isBare, hasFrame) = (!hasFrame, true);
    }

    public void SetIconPiece(string spriteName)
    {
        sIcon.Sprite = spriteName;
        sIcon.ResizeByHeight((int)PieceHeight, resizeIfLessThanHeight: true);
    }

    public void SetStar(int count, string starSprite)
    {
        (starGO.Active, quantityGO.Active) = (true, false);
        (sStar.Sprite, lStar.Text) = (starSprite, $"{count}");
    }

    public void SetQuantity(int number) => SetQuantity(number == 0 ? "" : CalculatePower.FormatNumber(number));

    public void SetQuantity(string text)
    {
        (starGO.Active, quantityGO.Active) = (false, true);
        lQuantity.Text = text;
    }

    /// <summary>None is the usual one. A picture without its frame has no background.</summary>
    public void SetBg(string? spriteName = null)
    {
        var usual = _usualBg ?? sBg.Sprite;
        if (_isBare) spriteName = Nothing;
        (sBg.Sprite, _usualBg) = (spriteName ?? usual, spriteName == null ? null : usual);
    }
}
