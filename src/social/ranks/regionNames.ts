import { CNRegion } from '../../net/schema/enums.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';

const CNRegionNames: Readonly<Record<CNRegion, TextPair>> = {
  [CNRegion.REGION_UNKNOWN]: ['未知', 'Unknown'],
  [CNRegion.BEI_JIN]: ['北京', 'Beijing'],
  [CNRegion.TIAN_JIN]: ['天津', 'Tianjin'],
  [CNRegion.HE_BEI]: ['河北', 'Hebei'],
  [CNRegion.SHAN_XI]: ['山西', 'Shanxi'],
  [CNRegion.NEI_MENG_GU]: ['内蒙古', 'Inner Mongolia'],
  [CNRegion.LIAO_NING]: ['辽宁', 'Liaoning'],
  [CNRegion.JI_LIN]: ['吉林', 'Jilin'],
  [CNRegion.HEI_LONG_JIANG]: ['黑龙江', 'Heilongjiang'],
  [CNRegion.SHANG_HAI]: ['上海', 'Shanghai'],
  [CNRegion.JIANG_SU]: ['江苏', 'Jiangsu'],
  [CNRegion.ZHE_JIANG]: ['浙江', 'Zhejiang'],
  [CNRegion.AN_HUI]: ['安徽', 'Anhui'],
  [CNRegion.FU_JIAN]: ['福建', 'Fujian'],
  [CNRegion.JIANG_XI]: ['江西', 'Jiangxi'],
  [CNRegion.SHAN_DONG]: ['山东', 'Shandong'],
  [CNRegion.HE_NAN]: ['河南', 'Henan'],
  [CNRegion.HU_BEI]: ['湖北', 'Hubei'],
  [CNRegion.HU_NAN]: ['湖南', 'Hunan'],
  [CNRegion.GUANG_DONG]: ['广东', 'Guangdong'],
  [CNRegion.GUANG_XI]: ['广西', 'Guangxi'],
  [CNRegion.HAI_NAN]: ['海南', 'Hainan'],
  [CNRegion.CHONG_QING]: ['重庆', 'Chongqing'],
  [CNRegion.SI_CHUAN]: ['四川', 'Sichuan'],
  [CNRegion.GUI_ZHOU]: ['贵州', 'Guizhou'],
  [CNRegion.YUN_NAN]: ['云南', 'Yunnan'],
  [CNRegion.XI_ZANG]: ['西藏', 'Xizang'],
  [CNRegion.SHAAN_XI]: ['陕西', 'Shaanxi'],
  [CNRegion.GAN_SU]: ['甘肃', 'Gansu'],
  [CNRegion.QING_HAI]: ['青海', 'Qinghai'],
  [CNRegion.NING_XIA]: ['宁夏', 'Ningxia'],
  [CNRegion.XIN_JIANG]: ['新疆', 'Xinjiang'],
  [CNRegion.TAI_WAN]: ['台湾', 'Taiwan'],
  [CNRegion.XIANG_GANG]: ['香港', 'Hong Kong'],
  [CNRegion.AO_MEN]: ['澳门', 'Macao'],
};

export const regionName = (region: CNRegion): string => textOf(CNRegionNames[region] ?? CNRegionNames[0]);
/** The player's region as a team. */
export const teamName = (region: CNRegion): string =>
  region in CNRegionNames && region !== CNRegion.REGION_UNKNOWN
    ? `${textOf(['', 'Team '])}${regionName(region)}${textOf(['星队', ''])}`
    : textOf(['还没有星队', 'No team yet']);
