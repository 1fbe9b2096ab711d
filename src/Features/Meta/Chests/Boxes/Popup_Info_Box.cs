namespace Quorvel.Game.Meta;

/// <summary>Tells what a chest holds before it is earned: Set, Append, ShowPopup.</summary>
public sealed partial class Popup_Info_Box : BasePopup<Popup_Info_Box>, ILoader<List<IReward>>, ICreator<UIItemChest>, IFilter<IReward, UIItemChest>,
    IDisposable
{
    private const float Dim = 0.8f;

    public Label lChestName = null!, lChestInfo = null!;
    public Picture sChestStar = null!, sChest = null!;
    public Grid grid = null!;
    public UIItemChest itemChest = null!;

    private readonly List<IReward> _ls = [];
    private IChest? _info;

    // The list stays until the next one is begun: a popup that only makes room for another screen comes back with it.
    private bool _isListed;

    public static void ShowInfo(IReward reward) => UIItemReward.ShowInfo(reward, (reward as RewardInfo)?.data);

    public override System.Collections.IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, Dim, OnClickBtnBack));
    }

    public Popup_Info_Box Set(IChest info)
    {
        _info = info;
        info.Handle(this);
        return this;
    }

    public Popup_Info_Box Append<T>(IEnumerable<T> rewards)
    {
        if (_isListed) _ls.Clear();
        _isListed = false;
        _ls.AddRange(rewards.OfType<IReward>());
        return this;
    }

    public Popup_Info_Box AppendOne<T>(T reward) => Append([reward]);

    public List<IReward> Load() => _ls;

    public UIItemChest Get() => itemChest.Object.Copy(grid.Object).Need<UIItemChest>();

    public void Fill(IReward data, UIItemChest item)
    {
        item.Object.Active = true;
        _info?.Handle(item, data);
    }

    public void Dispose() => _isListed = true;
}
