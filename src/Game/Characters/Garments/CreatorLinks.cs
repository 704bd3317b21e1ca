namespace Brambletown.Game;

/// <summary>
/// In the character creator people stand in no place, and nobody saves them from there: what they wear is noted in their
/// record with every change.
/// </summary>
static class CreatorLinks
{
    extension(BaseItem wearer)
    {
        public void AddFrontNode(BaseItem item) =>
            (wearer.archiveData.frontNodes ??= []).Add(new(item.archiveData.index, item.attachType, item.attachTypeIndex));

        /// <summary>A drawer's table may have hung it into another list than the front one.</summary>
        public void RemoveFrontNode(string index)
        {
            var data = wearer.archiveData;
            foreach (var links in (ReadOnlySpan<List<ChildNodeData>?>)[data.frontNodes, data.aheadNodes, data.behindNodes, data.backNodes])
                links?.RemoveAll(link => link.index == index);
        }

        /// <summary>Takes it off and out of the world, with what hangs on it.</summary>
        public void RemoveAttachItem(BaseItem item)
        {
            wearer.ReleaseAttachItem(item);
            SceneModel.Instance.RemoveDataFromSB(item.archiveData);
            RemoveCarried(item.archiveData);
            wearer.RemoveFrontNode(item.archiveData.index);
            item.RemoveSelf();
        }
    }

    /// <summary>The creator hasn't made these: they are only records. Somebody who was carried stays in the world, with their things.</summary>
    static void RemoveCarried(ItemArchiveData carrier)
    {
        var model = SceneModel.Instance;
        foreach (var link in carrier.Links)
        {
            if (model.GetItemArchiveDataFromSB(link.index) is not { } data
                || data.itemData?.scriptType is ItemScriptTypeConst.CHARACTER or ItemScriptTypeConst.BABY) continue;
            model.RemoveDataFromSB(data);
            if (data.createParentIndex != "") model.CheckRedundantData(-1, data.createParentIndex, RedundantData.DataType.CreateIndex, data.index);
            RemoveCarried(data);
        }
    }
}
