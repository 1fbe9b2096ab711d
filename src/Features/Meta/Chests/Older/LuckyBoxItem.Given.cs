namespace Quorvel.Game.Meta;

/// <summary>A reward by its name, with a shine when it is worth much.</summary>
public sealed class LuckyBoxItem : Behaviour
{
    public Picture sIcon = null!;
    public Label lAmount = null!;
    public SceneObject? isValueableEffect;

    public int Amount { get; private set; }

    public void CreateItem(string name, int amount, bool isValuable)
    {
        (Amount, lAmount.Text) = (amount, $"{amount}");
        if (HangarValue.ItemSpriteName.TryGetValue(name, out var picture)) sIcon.Sprite = picture;
        isValueableEffect?.Active = isValuable;
    }
}
