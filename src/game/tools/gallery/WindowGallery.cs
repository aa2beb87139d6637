/*
 * Opens shared windows with sample content, each under the name of a scene. Open runs one action
 * from the table, and RegisterScenes hands the whole table to DeveloperScenes. RewardKindsGallery
 * is not in the table and is marked with an attribute instead. Scenes that need rewards take them
 * from Awards, which like RewardKindsGallery describes them as tuples and leaves it to AwardsOf to
 * build the list. The private windows at the end lay out effects, figures and currencies that they
 * fetch or make up themselves.
 */
namespace Holm.Game;

/// <summary>For developers: the shared windows, opened the way the game opens them and filled with what they may have to show. A tour says "scene TipGallery".</summary>
public static class WindowGallery
{
    /// <summary>
    /// The actions run only when a scene is opened, so creating the table opens no window and reads
    /// no config. Awards() is called anew at each opening, which lets a scene change its list
    /// without touching that of another.
    /// </summary>
    private static readonly Dictionary<string, Action> s_scenes = new()
    {
        ["TipGallery"] = static () => UIManager.ShowTipMsg("Not enough gold."),
        ["LoadingGallery"] = static () =>
        {
            // The window is asked for first and then set to 62 of 100, where it stays, as nothing
            // here moves it on.
            GameEvent.Get<ICommUI>().ShowLoadingUI(null);
            GameEvent.Get<ICommUI>().UpdateLoadingUIProgress(62, 100);
        },
        ["QuestionGallery"] = static () =>
            new ButtonTipTitleConfirmUIParam
            {
                m_title = "Second wind",
                m_content = "The wall is down. Stand up again with half of its health for [icon_items/diamond] 50, or end this run?",
                m_arrBtnName = ["Give up", "Stand up", null],
                m_arrBtnCostIcon = [null, "items/diamond", null],
                m_arrBtnTip = [null, "50", null],
                m_showOnceTag = "gallery",
            }.Show(),
        ["MessageGallery"] = static () =>
            new CommonButtonTipUIParam("The server is having a nap. Please come back in five minutes.", "Maintenance").Show(),
        ["ShortageGallery"] = static () =>
            new NotEnoughConfirmParam
            {
                m_title = "Out of gold",
                m_content = "Not enough gold. Get 20,000 now?",
                m_cost = 60,
                m_currencyType = CurrencyType.CURRENCY_DIAMOND,
            }.Show(),
        ["WaitGallery"] = static () => GameEvent.Get<ICommUI>().ShowWaitUITip(1, "Reconnecting ...", null),
        ["RewardGallery"] = static () => GameEvent.Get<ICommUI>().ShowGetRewardUI(Awards(), true, true),
        ["ManyRewardsGallery"] = static () =>
            UISys.Mgr.ShowWindowAsync<GetRewardUI>(static window =>
                window.Init([.. Enumerable.Repeat(BootyHelper.GetBaseShowDataList(Awards()), 4).SelectMany(static some => some)], true)
            ),
        ["RuleGallery"] = static () =>
            GameEvent
                .Get<ICommUI>()
                .ShowCommRuleUI(
                    G.R(Texts.Lottery.WheelStillTurns)
                        + "\n\n"
                        + string.Join("\n", Enumerable.Repeat("1. Everyone who brings a crossbow gets [icon_items/gold] 200.", 12))
                ),
        ["PowerGallery"] = static () => GameEvent.Get<IActorLogicEvent>().OnShowFigthChange(12_340, 12_580),
        ["ItemTipsGallery"] = static () => BootyHelper.SimpleClickFunc(1),
        ["LevelsGallery"] = static () =>
            UISys.Mgr.ShowWindowAsync<CommonBuyLvUI>(static window =>
                window.InitUI(
                    new CommonBuyLvUIParam
                    {
                        m_initLv = 10,
                        m_maxLv = 15,
                        costType = CurrencyType.CURRENCY_DIAMOND,
                        m_costNumList = [50, 50, 60, 60, 80],
                        m_awardItemList = [.. Enumerable.Repeat(Awards(), 5)],
                    }
                )
            ),
        ["CurrencyGallery"] = static () => UISys.Mgr.ShowWindow<CurrencyGallery>(false),
        ["EventRuleGallery"] = static () =>
            UISys.Mgr.ShowWindowAsync<CommonActivityRuleUI>(static window =>
                window.Init(
                    new CommonActivityRuleData(
                        "Lucky Wheel",
                        [
                            CARTabData.CreateQuality(
                                [
                                    .. BootyHelper
                                        .GetBaseShowDataList(Awards())
                                        .Select(static (award, i) => (award.ItemName, $"{(i + 1) * 1.5}%", award.Quality)),
                                ],
                                "Chances"
                            ),
                            CARTabData.CreateText(
                                "1. Each spin costs one [icon_items/voucher]; the first of a day is free.\n2. Every tenth spin brings something epic.\n3. Vouchers that are left at the end turn into gold.",
                                "Rules"
                            ),
                        ]
                    )
                )
            ),
        ["DisconnectedGallery"] = static () => UISys.Mgr.ShowWindowAsync<Tip_NetDisconn>(),
        ["FigureGallery"] = static () => UISys.Mgr.ShowWindow<FigureGallery>(false),
        ["HelpBoxGallery"] = static () =>
        {
            // Awards() makes a list for this offer alone, so the count can be changed below
            // without an effect on other scenes.
            var offer = new CSNotifyHelpBoxData
            {
                FreeBooty = Awards(),
                HeroCnt = 2,
                MoneyType = (int)CurrencyType.CURRENCY_DIAMOND,
                Money = 120,
            };
            // Only the count is lowered; the array keeps its entries. Whoever goes by the count
            // sees gold, diamonds and the first two goods.
            offer.FreeBooty.AwardItemCnt = 4;
            // InitFrame gets no data, so the offer has to be with AdDataMgr before the window is
            // opened.
            AdDataMgr.Instance.OnNotifyHelpBox(offer);
            UISys.Mgr.ShowWindowAsync<HelpBoxUI>(static window => window.InitFrame());
        },
        ["EffectsGallery"] = static () => UISys.Mgr.ShowWindow<EffectsGallery>(false)?.Show(0),
        ["MoreEffectsGallery"] = static () => UISys.Mgr.ShowWindow<EffectsGallery>(false)?.Show(1),
        ["LogGallery"] = static () =>
            UIManager.ShowLogUI("GameClient: the packet has 27 bytes, not 34\n  at GameClient.Read()\n  at GameClient.OnUpdate()"),
    };

    /// <summary>Over whatever is on the screen.</summary>
    public static void Open(string scene) => s_scenes[scene]();

    /// <summary>
    /// A new entry in s_scenes is registered without further code. Methods marked with
    /// DeveloperScene are not in the table, so Open throws for their names as it does for any
    /// unknown one.
    /// </summary>
    public static void RegisterScenes()
    {
        foreach (var (scene, open) in s_scenes)
            DeveloperScenes.Register(scene, open);
    }

    /// <summary>A reward of each kind that has tips of its own.</summary>
    [DeveloperScene]
    public static void RewardKindsGallery()
    {
        // Goods differ only by their id, so each number becomes one award with a count of 1. With
        // the five awards written out below that makes 13.
        uint[] goods = [147, 32201, 35002, 38002, 39001, 33001, 33101, 43045];
        GameEvent
            .Get<ICommUI>()
            .ShowGetRewardUI(
                AwardsOf([
                    (BootyItemType.BOOTY_ITEM_TYPE_GOLD, 0, 500),
                    (BootyItemType.BOOTY_ITEM_TYPE_BAG_WEAPON, 101, 5),
                    (BootyItemType.BOOTY_ITEM_TYPE_EQUIP, 20304, 1),
                    (BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP, 1, 1),
                    (BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT, 61613, 1),
                    .. goods.Select(static id => (BootyItemType.BOOTY_ITEM_TYPE_GOODS, (int)id, 1)),
                ]),
                true,
                false
            );
    }

    /// <summary>All effects that are shown by number, each with its name, those that end again and again.</summary>
    private sealed class EffectsGallery : UIWindow
    {
        /// <summary>
        /// 40 cells in 5 columns are 8 rows. The first row lies at 560 and the last at 560 - 7 *
        /// 160 = -560, so a full page is centred; changing one of these numbers means changing the
        /// start height too.
        /// </summary>
        private const int Columns = 5,
            OnPage = 40;
        /// <summary>
        /// The distance from one cell to the next. A cell measures 150 at half scale and so covers
        /// 75, which leaves room for the name below it.
        /// </summary>
        private static readonly Vector2 s_cell = new(150, 160);

        /// <summary>
        /// Pages count from 0 and hold 40 effects each, so page 1 begins with the 41st. A page past
        /// the end stays empty.
        /// </summary>
        public void Show(int page)
        {
            // Skips the lowest enum value and looks up a config row for each of the others; one
            // without a row would throw in DistinctBy. Where several ids share a path, the first
            // one stands for all, so no effect is shown twice.
            var rows = Enum.GetValues<CommonEffectID>()
                .Skip(1)
                .Select(static id => CommonEffectConfigMgr.Instance.GetCommonEffectConfig((uint)id)!)
                .DistinctBy(static row => row.EffectPath);
            foreach (var (i, row) in rows.Skip(page * OnPage).Take(OnPage).Index())
            {
                var cell = (RectTransform)SceneObject.CreateRect(row.EffectPath, transform).transform;
                (cell.sizeDelta, cell.localScale) = (Vector2.one * 150, Vector3.one * 0.5f);
                // Subtracting 2 from the column centres the five columns on 0. For i = 7 the
                // column is 2 and the row 1, which gives x = 0 and y = 560 - 160 = 400.
                cell.anchoredPosition = new Vector2((i % Columns - (Columns - 1) / 2f) * s_cell.x, 560 - i / Columns * s_cell.y);
                var name = SceneObject.CreateRect("name", cell).AddComponent<Text>();
                // Leaves out the first seven characters of the path; a path shorter than that
                // would throw.
                name.text = row.EffectPath[7..];
                name.fontSize = 26;
                // The name is a child of the cell and shares its half scale: it ends up 65 below
                // the centre and 140 wide, just within the column of 150.
                name.rectTransform.anchoredPosition = new Vector2(0, -130);
                name.rectTransform.sizeDelta = new Vector2(280, 40);
                (name.alignment, name.horizontalOverflow) = (TextAnchor.MiddleCenter, HorizontalOverflow.Shrink);
                // A warning is a band across the whole screen.
                var stage = SceneObject.CreateRect("stage", cell).transform;
                ((RectTransform)stage).sizeDelta = cell.sizeDelta;
                // The scale multiplies with that of the cell, so a warning is drawn at an eighth
                // of its size and anything else at half. The stage is a child of its own so that
                // the name keeps its size.
                stage.localScale = Vector3.one * (row.EffectPath.Contains("warning") ? 0.25f : 1);
                Play(row, stage);
            }
        }

        /// <summary>
        /// Creates the effect and, if it has a duration, sets a timer that removes it and calls
        /// Play again. A duration of 2 gives a new start every 2.5 seconds. With a duration of 0 or
        /// less the effect is created once and left as it is.
        /// </summary>
        private void Play(CommonEffectConfig row, Transform cell)
        {
            var effect = CreateUIEffect(row.ID, cell);
            if (row.DurTime > 0)
                GameTimerMgr.Instance.CreateOnceTimer(
                    "gallery",
                    row.DurTime + 0.5f,
                    () =>
                    {
                        // The timer is not cancelled when the window closes, so it may fire
                        // afterwards. Returning here also ends the chain, because the next timer
                        // is set only by Play.
                        if (IsDestroyed)
                            return;
                        // The old effect goes before the new one is created, so a cell does not
                        // gather one more with each round.
                        DestroyUIEffect(effect);
                        Play(row, cell);
                    }
                );
        }
    }

    private sealed class FigureGallery : UIWindow
    {
        protected override void OnCreate()
        {
            var cells = FindChild("view/cells")!;
            foreach (var row in FashionConfigMgr.Instance.GetDicFashionCfgRawList())
            {
                // Clothes get two cells, one for each body, while guns and bags get one. Rows of
                // any other type are passed over. The last argument for clothes runs from 2001 to
                // 2004 by the remainder of the id: 6 gives 2001 + 2 = 2003.
                var type = (FashionType)row.FashionType;
                if (type == FashionType.ClothFashionType)
                    foreach (var body in (RoleBodyType[])[RoleBodyType.ROLE_BODY_MALE, RoleBodyType.ROLE_BODY_FEMALE])
                        Add().UpdatePlayerModel(body, row.FashionID, 2001 + row.FashionID % 4);
                else if (type == FashionType.GunFashionType)
                    Add().UpdateWeaponModel(RoleBodyType.ROLE_BODY_MALE, row.FashionID);
                else if (type == FashionType.BagFashionType)
                    Add().UpdateModel(UIActorModelType.None, row.ModelID);
            }
            // These models are asked for by number, whatever the fashion table holds.
            foreach (var model in (uint[])[1002, 1005, 20001, 20006, 20003])
                Add().UpdateModel(UIActorModelType.None, model);

            // Makes a new widget under the cells with each call, so figures are created in the
            // order of the loops above.
            UIActorWidget Add() => CreateWidgetByType<UIActorWidget>(cells)!;
        }
    }

    private sealed class CurrencyGallery : UIWindow
    {
        public override ModalType GetModalType() => ModalType.NoneType;

        protected override void OnCreate()
        {
            var rich = new CSRoleBaseData
            {
                Level = 24,
                Gold = 128_400,
                Diamond = 2360,
                Stma = 42,
                LastAddStmaTime = (uint)TimeUtil.GetServerSeconds() - 100,
            };
            // The player has to be set and filled before the currency block is created, so that
            // the block has values to show from the start.
            PlayerData.Current = new PlayerData();
            PlayerData.Current.UpdateRoleBaseData(rich, false);
            CreateWidgetByType<CurrencyDisplayBlock>();
            // Half a second later the same data is applied again with 15,000 more gold, from
            // 128,400 to 143,400. The first fill passes false and this one true, so the block can
            // be watched while a value changes.
            Tween.Call(
                m_go,
                0.5f,
                () =>
                {
                    rich.Gold += 15_000;
                    PlayerData.Current.UpdateRoleBaseData(rich, true);
                }
            );
        }

        /// <summary>
        /// Takes the sample player away, so that it does not outlive the window.
        /// </summary>
        protected override void OnDestroy() => PlayerData.Current = null;
    }

    /// <summary>
    /// Gold, diamonds and the 17th to 23rd goods of the config, the goods with counts from 1 to 7.
    /// That makes nine awards, or fewer if the config is shorter. Each call builds a new list.
    /// </summary>
    internal static CSBootyAwardList Awards() =>
        AwardsOf([
            (BootyItemType.BOOTY_ITEM_TYPE_GOLD, 0, 12_000),
            (BootyItemType.BOOTY_ITEM_TYPE_DIAMOND, 0, 60),
            .. ItemConfigMgr
                .Instance.GetGoodsAllConfigs()
                .Skip(16)
                .Take(7)
                .Select(static (goods, i) => (BootyItemType.BOOTY_ITEM_TYPE_GOODS, (int)goods.ItemID, i + 1)),
        ]);

    /// <summary>
    /// Both levels have an AwardItemCnt: on the list it is the number of entries, on an entry how
    /// many of that item are won. An empty input gives a count of 0 and an empty array.
    /// </summary>
    private static CSBootyAwardList AwardsOf((BootyItemType type, int id, int count)[] won)
    {
        var awards = new CSBootyAwardList { AwardItemCnt = won.Length };
        awards.AwardItem = Array.ConvertAll(
            won,
            static item => new CSBootyAwardItem
            {
                AwardItemType = (int)item.type,
                AwardItemID = item.id,
                AwardItemCnt = item.count,
            }
        );
        return awards;
    }
}
