namespace Quorvel.Game.Meta;

/// <summary>One cell of a hangar's list: a ship, drone, wing, engine or pilot. It decides nothing; its setters answer the cell, so that calls chain.</summary>
public sealed partial class HangarItem : AQItem
{
    public static readonly News<HangarItem> Chosen = new(MessageID.ON_CHOSE_HANGAR_ITEM);

    private const float SecondsOfMarker = 0.1f;

    private static readonly Colour LockedTint = new(0.75f, 0.8f, 0.95f);

    public Picture sIcon = null!, sStar = null!, sBG = null!, sNation = null!;

    /// <summary>Those of star, squad and videos are shown and hidden with what they hang under.</summary>
    public Label lLevel = null!, lStar = null!, lSquad = null!, lCountdown = null!, lAds = null!;

    public SceneObject goCover = null!, goBanned = null!, goRepairing = null!, goLocked = null!;

    /// <summary>One tap would open it.</summary>
    public SceneObject goReady = null!;

    public UISpriteAnimation2 sFrameAnim = null!;
    public Button boxCollider = null!;

    private SceneObject? _selectedObj;
    private News<HangarItem> _news = Chosen;

    public HangarType HangarType { get; set; }
    public int EnumType { get; set; }

    /// <summary>The number of the squad that has it; 0 for none.</summary>
    public int Squad { get; set; }

    public int Level { get; set; }
    public int StarNumber { get; set; }
    public int EngineIndex { get; set; }
    public string EngineID { get; set; } = "";
    public int Rarity { get; set; }
    public bool IsBanned { get; set; }
    public bool IsRepairing { get; set; }
    public bool IsRepairingEndless { get; set; }
    public bool IsUnlocked { get; set; }
    public bool IsEquipped { get; set; }

    public string IconSpriteName => sIcon.Sprite;

    /// <summary>Before each fill.</summary>
    public HangarItem Reset()
    {
        (Squad, StarNumber) = (0, 0);
        IsUnlocked = IsBanned = IsRepairing = IsRepairingEndless = IsEquipped = false;
        foreach (var label in (ReadOnlySpan<Label>)[lStar, lSquad, lAds]) label.Object.Parent!.Active = false;
        lLevel.Object.Active =
            lCountdown.Object.Active =
                goCover.Active = goRepairing.Active = goBanned.Active = goReady.Active = sFrameAnim.Object.Active = sNation.Object.Active = false;
        (lLevel.Tint, boxCollider.Usable) = (Colour.White, true);
        return this;
    }

    /// <summary>Fills it with a ship, drone or wing.</summary>
    public HangarItem Show(HangarShelf shelf, int type, Rank rank, int level, bool isLocked) =>
        Reset().SetHangarType(shelf.Kind).SetEnumType(type).SetLevel(level).ShowRank(shelf, rank).SetLock(isLocked);

    public HangarItem ShowRank(HangarShelf shelf, Rank rank) =>
        SetIcon(shelf.PictureOf(EnumType, rank)).SetStar(rank.ToStar(), HangarValue.StarSprite).SetBG(shelf.TierOf(EnumType), rank > Rank.X6);

    public HangarItem Show(BaseEngine engine, SquadData[] squads) =>
        Reset().SetHangarType(HangarType.Engine).SetIcon(HangarValue.EngineIconSpriteName(engine.ID)).SetEnumType((int)engine.Type)
            .SetEngineIndex(engine.Index).SetEngineID(engine.ID).SetEngineRarity((int)engine.Rarity)
            .SetStar(engine.StarLevel, HangarValue.GetEngineStarSprite(engine.Rarity))
            .SetBG(1, false).SetLock(false).SetSquad(squads.NumberOf(engine));

    public BaseEngine ToEngine() => new(EngineID, StarNumber, (EngineRarity)Rarity, EngineIndex, (EngineTypeEnum)EnumType);

    public HangarItem SetHangarType(HangarType kind) => With(HangarType = kind);

    public HangarItem SetEnumType(int type) => With(EnumType = type);

    /// <summary>The picture is fitted into the cell before it is scaled.</summary>
    public HangarItem SetIcon(string sprite, float scale = 1) => With((sIcon.Sprite, sIcon.Object.LocalScale) = (sprite, new Vector2(scale)));

    public HangarItem SetBG(int tier, bool isGold) =>
        SetBG(isGold ? SpriteNameConst.GOLD_BG : tier == 2 ? SpriteNameConst.TIER2_BG : SpriteNameConst.NORMAL_BG);

    public HangarItem SetBG(string sprite) => With(sBG.Sprite = sprite);

    public HangarItem SetLevel(int level) => With((Level, lLevel.Number, lLevel.Object.Active) = (level, level, true));

    public HangarItem SetStar(int star, string sprite)
    {
        // A rest's clock stands in its place.
        (StarNumber, sStar.Sprite, lStar.Object.Parent!.Active) = (star, sprite, !lCountdown.Object.Active);
        return With(lStar.Text = HangarType == HangarType.Aircraft ? star.ToStarString() : $"{star}");
    }

    public HangarItem SetSquad(int squad) => With((Squad, lSquad.Number, lSquad.Object.Parent!.Active) = (squad, squad, squad >= 1));

    public HangarItem SetAds(int count) => With((lAds.Number, lAds.Object.Parent!.Active) = (count, count >= 1));

    /// <summary>Hides the videos and the dot too: set those afterwards.</summary>
    public HangarItem SetLock(bool isLocked)
    {
        goReady.Active = false;
        (IsUnlocked, goCover.Active, goLocked.Active, sIcon.Tint) = (!isLocked, isLocked, isLocked, isLocked ? LockedTint : Colour.White);
        return SetAds(0);
    }

    public HangarItem SetEquipped() => With(IsEquipped = true);

    public HangarItem SetUnequipped() => With(IsEquipped = false);

    public HangarItem SetRepairing(bool isOn) => With((IsRepairing, boxCollider.Usable) = (isOn, !isOn)).ShowRepair(isOn);

    public HangarItem SetRepairingEndless(bool isOn) => With(IsRepairingEndless = isOn).ShowRepair(isOn);

    public HangarItem SetBanned() => With((IsBanned, goCover.Active, goBanned.Active, boxCollider.Usable) = (true, true, true, false));

    public HangarItem ActiveCountdown(bool isOn) => With((lCountdown.Object.Active, lStar.Object.Parent!.Active) = (isOn, !isOn));

    public HangarItem SetCountdown(int hours, int minutes, int seconds) => With(lCountdown.Text = $"{hours:00}:{minutes:00}:{seconds:00}");

    /// <summary>Shows how long the ship still rests after an endless run; false when it is ready.</summary>
    public bool ShowRecharge()
    {
        var left = ModeLimits.RechargeOf(EnumType);
        var rests = left > TimeSpan.Zero;
        if (rests != IsRepairingEndless) SetRepairingEndless(rests).ActiveCountdown(rests);
        if (rests) SetCountdown(left.Hours, left.Minutes, left.Seconds);
        return rests;
    }

    public HangarItem SetEngineIndex(int index) => With(EngineIndex = index);

    public HangarItem SetEngineID(string id) => With(EngineID = id);

    public HangarItem SetEngineRarity(int rarity)
    {
        sFrameAnim.ShowEngineFrame(Rarity = rarity);
        return this;
    }

    public HangarItem SetBoxCollider(bool isOn) => With(boxCollider.TakesTaps = isOn);

    public HangarItem SetMessage(News<HangarItem> news) => With(_news = news);

    public void OnFocus() => Messages.Send(_news, this);

    public void OnClick()
    {
        if (!IsRepairing && !IsBanned && _selectedObj.OrNull()?.Parent != Object) OnFocus();
    }

    /// <summary>Takes the list's one marker from whichever cell has it.</summary>
    public void ActiveSelectedFX(SceneObject marker)
    {
        marker.Parent?.Get<HangarItem>()?.boxCollider.Selected = false;
        Tweens.CompleteAll(marker);
        (_selectedObj, marker.Active, boxCollider.Selected) = (marker, true, true);
        marker.SetParent(Object, keepWorldPlace: true);
        marker.LocalScale = Vector2.One;
        marker.MoveLocalTo(Vector2.Zero, SecondsOfMarker).Real().For(marker);
    }

    /// <summary>Ends the marker's way, if it is on its way to this cell.</summary>
    public void SettleMarker()
    {
        if (_selectedObj.OrNull() is { } marker && marker.Parent == Object) Tweens.CompleteAll(marker);
    }

    private HangarItem ShowRepair(bool isOn) => With((goCover.Active, goRepairing.Active) = (isOn || goLocked.Active, isOn));

    /// <summary>Ends a setter whose whole work is the assignment that it hands in.</summary>
    private HangarItem With<T>(T assigned) => this;
}
