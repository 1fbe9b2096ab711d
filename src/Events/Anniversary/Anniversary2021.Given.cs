namespace Quorvel.Game.Events
{
    /// <summary>An earlier anniversary. It has no run: its message is known and changes nothing.</summary>
    public sealed class Anniversary2021
    {
        public const int ID = 4;

        public int day;
        public List<int> rewards = [];
    }

    /// <summary>That anniversary's calendar.</summary>
    public sealed class PopupAnniversary2021 : BasePopup<PopupAnniversary2021>
    {
        public Label lEndIn = null!;
        public List<ItemAnniversary2021> days = [];
        public List<SceneObject> lines = [];

        public static Action? onClaim { get; set; }
    }

    /// <summary>One of its days.</summary>
    public sealed class ItemAnniversary2021 : Behaviour
    {
        public Picture sbgClaim = null!, sIcon = null!, sIconMark = null!, sMark = null!, sNumberMark = null!, sTick = null!;
        public Label lNum = null!;

        public enum State { DISABLE = 0, ENABLE = 1, CLAIMED = 2 }

        public Action? onClickClaim { get; private set; }

        public void Init(State state, string item, int number, Func<bool> claim)
        {
            (sIcon.Sprite, sMark.Sprite, lNum.Text) = (item, item, GameContext.FormatNumber(number));
            sbgClaim.Object.Active = state == State.ENABLE;
            sIconMark.Object.Active = sNumberMark.Object.Active = sTick.Object.Active = state == State.CLAIMED;
            onClickClaim = state switch
            {
                State.CLAIMED => null,
                State.ENABLE => () =>
                {
                    SoundManager.PlayClickButton();
                    if (claim()) Init(State.CLAIMED, item, number, claim);
                },
                _ => SoundManager.PlayClickButton,
            };
        }

        public void Claim()
        {
            if (NetworkUtil.IsConnectionAvailable_OnlineMode(NetworkUtil.notify_type.connect2_perform_action)) onClickClaim?.Invoke();
        }
    }
}

namespace Mp.Pvp
{
    public sealed class SCAnniversary2021 : SCMessage
    {
        public int eventId;
        public Anniversary2021? data;

        public override string GetEvent() => Quorvel.Game.Net.Events.EVENT_DATA_20XX;

        public override void OnData()
        {
        }
    }
}
